namespace Tests;

/// <summary>A Guardian at the origin, who counts what hurts him, and enemies around him.</summary>
public abstract class EnemyPlay : Play
{
    protected readonly SceneObject player = Player(0, 0);
    protected readonly PlayerHealth health = new();
    protected readonly List<float> hurts = [];

    protected EnemyPlay()
    {
        player.Add(health);
        health.OnDamageTaken += hurts.Add;
        Step();
    }

    /// <summary>As the wave brings it.</summary>
    protected static T Spawn<T>(float x, float z, int wave = 1, float scale = 1) where T : SlimeAI, new()
    {
        var enemy = new T();
        var body = EnemyTemplates.Slime(enemy);
        Begin(enemy, x, z, wave, scale);
        World.Add(body);
        enemy.OnPoolSpawn();
        return enemy;
    }

    protected static void Begin(BaseEnemyAI enemy, float x, float z, int wave, float scale)
    {
        enemy.ReinitFromPool(new(x, scale, z), scale);
        enemy.InitializeForWave(wave);
        enemy.SetColorTier(BaseEnemyAI.GetTierForWave(wave));
    }

    /// <summary>Gives the Guardian stat points.</summary>
    protected PlayerStats Stats(int defense = 0, int evasion = 0, int favor = 0)
    {
        var stats = player.Add(new PlayerStats());
        stats.RestoreFromSaveData(0, 0, 0, 0, 0, 0, defense, evasion, favor, unspent: 0);
        return stats;
    }

    protected static int Count<T>() where T : class => World.All<T>().Count;
}
