namespace Game;

/// <summary>The flash where an enemy leaves its portal. It is not to be seen yet.</summary>
public static class SpawnBurstVFX
{
    public static void Spawn(Vector3 position, Color tintColor) { }
}
