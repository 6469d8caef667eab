namespace Game;

/// <summary>An arrow on its way. No bow is there to fire one yet.</summary>
public sealed class ArrowProjectile : Component, IPoolable
{
    public void OnPoolSpawn() { }
    public void OnPoolReturn() { }
}
