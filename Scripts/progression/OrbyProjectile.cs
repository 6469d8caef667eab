namespace Game;

/// <summary>What the Orby, a pet, throws.</summary>
public sealed class OrbyProjectile : Component, IPoolable
{
    public void OnPoolSpawn() { }
    public void OnPoolReturn() { }
}
