namespace Game;

/// <summary>A potion that lies in the world.</summary>
public sealed class PotionPickup : Component, IPoolable
{
    public static void SpawnAt(Vector3 position)
    {
        var potion = PoolManager.Instance?.GetPotion() ?? World.Add(new PotionPickup()).Object;
        (potion.Position, potion.Active) = (position + Vector3.UnitY * 0.5f, true);
    }

    public void OnPoolSpawn() { }
    public void OnPoolReturn() { }
}
