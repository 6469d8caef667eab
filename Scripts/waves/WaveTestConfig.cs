namespace Game;

/// <summary>Developers' switches of the wave loop. They never come from a file.</summary>
public sealed record WaveTestConfig
{
    public bool enemyBenchEnabled;
    public EnemySlotKind enemyBenchEnemy = EnemySlotKind.Blocker;
    public int enemyBenchCount = 25, enemyBenchPortal = 1;
    public bool enemyBenchBossWaves = true, enemyBenchAutoBoss = true;
    public BossKind enemyBenchBoss = BossKind.BlockerKing;
    public bool bossTestOnStart, sporeKingTestOnStart, splitterTestOnWave1;
    public int startAtWave, startAtLevel;
    public bool sporekinTestMode, sporekinTestAllSpawns;
    public int sporekinTestWaveOneCount = 30;
}
