namespace Game;

/// <summary>A piece of a defeated enemy, which the guild's contracts ask for.</summary>
public sealed class EnemySamplePickup : Component, IPoolable
{
    public void OnPoolSpawn() { }
    public void OnPoolReturn() { }
}
