namespace Game;

/// <summary>Drives the ManaBlight, which does not fight yet.</summary>
public sealed class BossBehavior : Component;
