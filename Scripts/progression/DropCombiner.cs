namespace Game;

/// <summary>Merges what lies close together. It leaves everything where it is yet.</summary>
public sealed class DropCombiner : Service<DropCombiner>;
