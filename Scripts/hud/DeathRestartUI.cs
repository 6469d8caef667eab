namespace Game;

/// <summary>The older panel after a death, with a button that starts the next run. It has no picture yet.</summary>
public sealed class DeathRestartUI : Service<DeathRestartUI>
{
    public void Hide() { }
}
