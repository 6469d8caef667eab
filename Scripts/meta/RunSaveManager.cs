namespace Game;

/// <summary>Keeps a run that was broken off. It keeps none yet.</summary>
public sealed class RunSaveManager : Service<RunSaveManager>
{
    public static bool HasParkedSnapshot => false;

    public void SaveSnapshot(RunSnapshot? snapshot) { }
    public bool HasValidSnapshot() => false;
    public RunSnapshot? LoadSnapshot() => null;
    public void ClearSnapshot() { }
    public void RestoreFromServer(string? json) { }
    public static Task FlushParkedSnapshotAsync() => Task.CompletedTask;
}
