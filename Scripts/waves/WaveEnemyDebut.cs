namespace Game;

/// <summary>When a kind of enemy starts to appear, and how its number grows.</summary>
public sealed record WaveEnemyDebut
{
    public EnemySlotKind kind;
    public int debutWave = 1, debutCount = 5, rampPerWave = 1;
    public int countCap = 30;                   // 0: no limit
    public BossKind bossKind;                   // the boss to whom they belong; no wave goes by it, as bosses are drawn from all
    public int introRampDurationWaves = 25;     // how long it counts as the newest kind
    public int introDominancePct = 70;          // its share of a wave in that time
}
