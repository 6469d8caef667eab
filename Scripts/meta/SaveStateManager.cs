namespace Game;

/// <summary>Keeps the way back into a checkpoint's run for a while. It keeps nothing yet.</summary>
public sealed class SaveStateManager : Service<SaveStateManager>
{
    public void SaveState() { }
}
