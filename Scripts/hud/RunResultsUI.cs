namespace Game;

/// <summary>What a run has brought. There is no such screen yet.</summary>
public sealed class RunResultsUI : Service<RunResultsUI>
{
    public void Show(RunEndResult result, int waveReached, int enemiesKilled, float timeAlive, int runLevel) { }
    public void Hide() { }
}
