namespace Game;

/// <summary>The snapping jaw where an enemy bites. It is not to be seen yet.</summary>
public sealed class BiteVFX : Component, IPoolable
{
    public void OnPoolSpawn() { }
    public void OnPoolReturn() { }
}
