namespace Game;

// The creatures, and what it takes to beat them.
public sealed partial class GameBalanceConfig
{
    // ---- Enemy scaling, core drops, Monster Core cap fallbacks, training chest, boss multipliers and stun ----

    public float enemyHPBase = 35;
    public float enemyHPPerWave = 8;
    public float enemyHPScalingPower = 1.3f;
    public float enemySpeedBase = 1;
    public float enemySpeedScaling = 0.35f;
    public float enemyDmgBase = 8;
    public float enemyDmgPerWave = 2;
    public int enemyDmgLastWave = int.MaxValue;     // from then on, only their number and their health grow
    public float trainingChestXPBase = 100;
    public float trainingChestXPGrowth = 1.2f;
    public float bossHPMultiplier = 10;
    public float bossSpeedMultiplier = 0.7f;
    public float bossDamageMultiplier = 1.5f;
    public float treeTouchCooldown = 4;
    public float maxStunDuration = 5;
    public float stunIframeDuration = 0.5f;
    public float bossStunIframeDuration = 1;
    public int enemyXPBase = 10;
    public int enemyXPPerWave = 3;
    public int coreDropMin = 3;
    public int coreDropMax = 8;
    public int bossXPMultiplier = 10;
    public long mcDailyCapFallback = 250000;
    public long mcVaultCapFallback = 1750000;

    // ---- Splitter sizes ----

    public float splitterKingScale = 2;
    public float splitterKingHPMult = 3;
    public float splitterKingSpeedMult = 0.8f;
    public float splitterKingDmgMult = 1.5f;
    public float splitterMediumScale = 1.2f;
    public float splitterMediumHPMult = 1;
    public float splitterMediumSpeedMult = 1;
    public float splitterMediumSpeedBonusPerWave = 0.02f;
    public float splitterMediumDmgMult = 0.8f;
    public float splitterSmallScale = 0.2f;
    public float splitterSmallHPMult = 0.5f;
    public float splitterSmallSpeedMult = 1.2f;
    public float splitterSmallSpeedBonusPerWave = 0.03f;
    public float splitterSmallDmgMult = 0.5f;
    public float splitterSplitDuration = 0.6f;
    public float splitterChildSpawnOffset = 1.5f;

    // ---- Enemy separation and smashed bodies ----

    public float enemySoftSepRadius = 0.3f;
    public float enemySoftSepForce = 2;
    public float smashFlySpeedMult = 1.2f;
    public float smashCollideDamageMult = 0.2f;
    public float smashDecayPerHit = 0.9f;
    public float smashHitstopDuration = 0.15f;
    public float smashMaxDuration = 1;
    public float smashImpactHitstopBase = 0.04f;
    public float smashImpactHitstopMin = 0.008f;

    // ---- Enemy spawn appearance ----

    public float enemySpawnDissolveDuration = 1.1f;
    public float enemySpawnInvulDuration = 2;
    public float enemySpawnNoiseScale = 8;
    public float enemySpawnEdgeWidth = 0.12f;
    public float enemySpawnEdgeIntensity = 4;
    public float enemySpawnBurstLightIntensity = 5;
    public float enemySpawnBurstLightRange = 4.5f;
    public float enemySpawnBurstDuration = 0.9f;
    public Color enemySpawnEdgeColor = new(0.4, 0.9, 1.5, 1);
    public bool enemySpawnBurstEnabled = true;
    public int enemySpawnBurstSparkleCount = 24;

    // ---- Combat feel: knockback, fatality window, shield, slam, dodge warning, hit-stop, shake ----

    public float baseKnockbackSpeed = 9.5f;
    public float knockbackSTRScale = 0.01f;
    public float knockbackPerkPerStack = 0.15f;
    public float knockbackDuration = 0.3f;
    public float knockbackStunDuration = 0.4f;
    public float fatalityWindowDuration = 0.3f;
    public float shieldBlockArc = 120;
    public float shieldWalkSpeedMult = 0.85f;
    public float dodgeWarningRangeBonus = 2.5f;
    public float dodgeWarningCooldown = 2;
    public float activeDodgeSlowDuration = 1;
    public float biteVFXCooldown = 0.8f;
    public float hitstopTimeScale = 0.05f;
    public float defaultShakeIntensity = 0.15f;
    public float defaultShakeDuration = 0.12f;
    public bool fatalityWindowEnabled = true;
}
