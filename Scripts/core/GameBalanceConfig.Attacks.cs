namespace Game;

// His attacks.
public sealed partial class GameBalanceConfig
{
    // ---- Attack levels and stat experience from actions ----

    public float attackDamagePerLevel = 0.28f;
    public float attackDamagePerPoint = 1;          // of STR, or of what else an attack grows with
    public float attackCooldownReductionPerLevel = 0.055f;
    public float minAttackCooldown = 0.15f;
    public float attackRangePerLevel = 0.05f;
    public float intXPPerManaKill = 27;
    public float evaXPPerDodge = 14;
    public float evaXPPerActiveDodge = 28;
    public float favorXPFromCore = 10;
    public float favorXPFromCardSelection = 148;
    public int maxAttackLevel = 10;
    public int physicalWeaponManaMultUnlockLevel = 5;

    // ---- Weapons ----

    public float attackHitboxChestHeight = 1.6f;
    public float punchBaseDamage = 10;
    public float punchCooldown = 2;
    public float punchRange = 3.45f;
    public float punchSingleHitDuration = 0.15f;
    public float punchComboHitDuration = 0.1f;
    public float punchHookDuration = 0.13f;
    public float punchInterHitPause = 0.04f;
    public float punchShoulderLateral = 0.4f;
    public float punchHookStartLateral = 1;
    public float punchHookEndLateral = -0.2f;
    public float punchHookArcAmount = 1;
    public float punchSetupHitScale = 0.75f;
    public float punchFinisherHitScale = 1.15f;
    public float punchFistLengthFraction = 0.55f;
    public float punchMinTravel = 0.5f;
    public float punchKnockbackMult = 1.5f;
    public float punchHookKnockbackMult = 2.5f;
    public float punchHookDamageMult = 1.5f;
    public float punchHookChanceBase = 0.15f;
    public float punchHookChancePerLevel = 0.03f;
    public float punchHookChanceMax = 0.8f;
    public float swordBaseDamage = 10;
    public float swordCooldown = 1.8f;
    public float swordRange = 5;
    public float hammerBaseDamage = 20;
    public float hammerCooldown = 3;
    public float hammerRange = 5;
    public float hammerSlamWidth = 4;
    public float hammerImpactOffset = 1;
    public float hammerSwingDuration = 0.14f;
    public float hammerFlipDuration = 0.2f;
    public float hammerSwingAccel = 3;
    public float hammerPlantDuration = 0.12f;
    public float hammerRecoilHeight = 0.18f;
    public float hammerRecoilDuration = 0.07f;
    public float lanceBaseDamage = 10;
    public float lanceCooldown = 1.8f;
    public float lanceRange = 8.6f;
    public float lanceThrustWidth = 1.5f;
    public float lanceStabTravelDuration = 0.18f;
    public float lanceStabInterval = 0.09f;
    public float lanceStabIntervalPerLevel = 0.004f;
    public float lanceStabStutterDuration = 0.05f;
    public float lanceStabTipLength = 2.8f;
    public float lanceStabDamageFraction = 0.6f;
    public float lanceStabFreezeDuration = 0.08f;
    public float lanceStartOffset = 1;
    public float lanceStabsPerEnemyPerLevel = 1;
    public float axeBaseDamage = 20;
    public float axeCooldown = 3.5f;
    public float axeRange = 6;
    public float bowBaseDamage = 10;
    public float bowCooldown = 2.5f;
    public float bowRange = 100;
    public float bowArrowSpeed = 35;
    public float boomerangBaseDamage = 6;
    public float boomerangCooldown = 4;
    public float boomerangRange = 12.9f;
    public float boomerangTickInterval = 0.2f;
    public float boomerangFlightSpeed = 16;
    public float boomerangSpinSpeed = 200;
    public float boomerangCatchRadius = 1.5f;
    public float boomerangMinCooldown = 1;
    public float rockShotBaseDamage = 10;
    public float rockShotCooldown = 1.5f;
    public float rockShotRange = 12.9f;
    public float rockShotProjectileSpeed = 12;
    public float rockShotHomingTurnRate = 420;
    public float rockShotHomingLockDistance = 1.2f;
    public float rockShotSize = 0.85f;
    public float rockShotHitRadiusFraction = 0.62f;
    public int lanceStabsPerEnemyBase = 2;

    // ---- Bow volleys ----

    public int bowMaxArrows = 5;
    public int bowArrowCapLevel = 5;
    public float bowArrowDelayMax = 1;
    public float bowArrowDelayMin = 0.5f;
    public float bowExplosionRadiusBase = 3;
    public float bowExplosionRadiusPerLevel = 0.3f;
    public float bowKnockbackBase = 2;
    public float bowKnockbackPerLevel = 0.25f;
    public float bowKnockbackStun = 0.3f;

    // ---- Elemental spells and the omni charge ----

    public float fireBaseDamage = 12;
    public float fireCooldown = 2.5f;
    public float fireRange = 5;
    public float waterBaseDamage = 8;
    public float waterCooldown = 4.5f;
    public float waterWaveSpeedLevel1 = 2.6f;
    public float waterWaveSpeedPerLevel = 0.45f;
    public float waterWavePassTickInterval = 0.18f;
    public float waterWavePassDamageFraction = 0.5f;
    public float waterRange = 6;
    public float waterWaveDotDuration = 5;
    public float waterWaveDotTickInterval = 0.5f;
    public float waterWaveDotDamageFraction = 0.15f;
    public float waterWaveDotRadius = 2.5f;
    public float waterWaveTravelSpeed = 6;
    public float waterWaveWallScale = 0.45f;
    public float waterWaveWidth = 3.5f;
    public float waterWaveImpactHoldSeconds = 0.16f;
    public float waterWaveHitFreezeSeconds = 0.08f;
    public float windSlashBaseDamage = 6;
    public float windSlashCooldown = 2.5f;
    public float windSlashRange = 12.9f;
    public float windSlashProjectileSpeed = 15;
    public float windSlashBladeSizeBase = 1;
    public float windSlashBladeSizePerLevel = 0.06f;
    public float windSlashColliderRatio = 0.55f;
    public float windSlashSpinSpeed = 180;
    public float windSlashLifetime = 3;
    public float chainLightningBaseDamage = 9;
    public float chainLightningCooldown = 1.8f;
    public float chainLightningRange = 7;
    public float chainLightningHopRange = 5;
    public float chainLightningHopFalloff = 0.8f;
    public float lightBeamCastVolume = 0.22f;
    public float lightBeamBaseDamage = 7;
    public float lightBeamCooldown = 2.5f;
    public float lightBeamRange = 8.6f;
    public float lightBeamDurationBase = 1;
    public float lightBeamDurationPerLevel = 0.15f;
    public float lightBeamTicksPerSecondBase = 4;
    public float lightBeamTicksPerSecondPerLevel = 0.5f;
    public float lightBeamDamagePerLevel = 0.15f;
    public float lightBeamMaxRange = 12.5f;
    public float lightBeamWidthBase = 0.25f;
    public float lightBeamWidthPerLevel = 0.04f;
    public float lightBeamHitRadiusBase = 1;
    public float lightBeamHitRadiusPerLevel = 0.06f;
    public float lightBeamOriginHeight = 0.5f;
    public float lightBeamOriginForward = 0.15f;
    public float lightBeamNeckFraction = 0.18f;
    public float lightBeamNeckWidthFraction = 0.12f;
    public float lightBeamCrushMultiplierBase = 0.5f;
    public float lightBeamCrushMultiplierPerLevel = 0.2f;
    public float omniChargeTime = 3;
    public float omniMaxMultiplier = 5;
    public float omniMinMultiplier = 0.25f;
    public float omniMinHold = 0.4f;
    public float omniWindowSeconds = 0.75f;
    public float shadowStrikeBaseDamage = 14;
    public float shadowStrikeCooldown = 2;
    public float shadowStrikeRange = 7;
    public float healingPulseBaseDamage = 4;
    public float healingPulseCooldown = 3;
    public float healingPulseRange = 6;
    public float gravityWellBaseDamage = 5;
    public float gravityWellCooldown = 4;
    public float gravityWellRange = 11;
    public float gravityWellBehindOffset = 1.5f;
    public float gravityWellPullRadius = 8;
    public float gravityWellPullRadiusPerLevel = 0.5f;
    public float gravityWellPullSpeed = 8;
    public float gravityWellDuration = 1.5f;
    public float gravityWellDurationPerLevel = 0.2f;
    public float gravityWellTickInterval = 0.5f;
    public float gravityWellCrushDamageMultiplier = 2;
    public float gravityWellCrushStunDuration = 1;
    public int lightBeamCrushMinLevel = 3;

    // ---- Gravity-well formation ----

    public float gravWellFormationSpacing = 1.5f;
    public int[] gravWellMaxTargets = [5, 6, 7, 8, 10, 12, 14, 16, 18, 20];

    // ---- Critical hits and freezes ----

    public float critMultiplier = 2;
    public float critCeilingBase = 0.25f;
    public float critCeilingMax = 0.8f;
    public float critFreezeDuration = 0.05f;
    public float critFreezeMinGap = 1;
    public float bossKillFreezeDuration = 0.1f;
}
