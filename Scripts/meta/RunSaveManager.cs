namespace Game;

/// <summary>Keeps a run that was broken off. It keeps none yet.</summary>
public sealed class RunSaveManager : Service<RunSaveManager>;
