namespace Game;

// Bosses, and the cubes that serve their king.
public sealed partial class GameBalanceConfig
{
    // ---- Bosses ----

    public float bossStillSeconds;          // between his landing and his first move; nothing can hurt him before it
    public float bossCircleRadius = 21;
    public float treeRingRadius = 19.85f;
    public float bossCircleRevolutionTime = 5;
    public float bossTreeDrainPerSecond = 5;
    public float bossMoveSpeed = 12;
    public float bossInterceptionArcDegrees = 22;
    public float bossInterceptionRadialTolerance = 2.5f;
    public float bossTelegraphDuration = 1.5f;
    public float bossChargeDistance = 15;
    public float bossChargeSpeed = 35;
    public float bossChargeStripWidth = 4;
    public float bossVulnerableDuration = 3.5f;
    public float bossVulnerableDamageMult = 1.5f;
    public float bossSlamJumpHeight = 6;
    public float bossSlamHoverDuration = 1.5f;
    public float bossSlamRadius = 8;
    public float sporeKingScaleMultiplier = 1.35f;
    public float sporeKingPuddleRadius = 8;
    public float sporeKingPuddleDrainPctPerSec = 0.03f;
    public float sporeKingTelegraphDuration = 0.75f;
    public float sporeKingShakeDuration = 1;
    public float sporeKingPatchRadius = 8;
    public float sporeKingPatchInterBeat = 2;
    public float sporeKingSlamRadius = 8;
    public float sporeKingSlamDamageMult = 2.5f;
    public float sporeKingSlamHoverDuration = 0.9f;
    public float sporeKingSlamJumpHeight = 7;
    public float sporeKingVulnerableDuration = 4.5f;
    public float sporeKingVulnerableDamageMult = 2;
    public float sporeKingWeakspotBackAngle = 35;
    public float sporeKingPuddleSporeScale = 4;
    public int sporeKingMaxPatches = 3;
    public Color sporeKingPuddleColor = new(0.16, 0.04, 0.24, 0.86);
    public Color sporeKingPatchColor = new(0.16, 0.04, 0.24, 0.86);

    // ---- Blocker cubes and the Blocker King ----

    public float blockerFlipSeconds = 0.45f;
    public float blockerSettleSeconds = 0.35f;
    public float blockerTumbleEase;
    public float blockerJiggleAmount = 0.08f;
    public float blockerLandingRadiusFraction = 0.75f;
    public float blockerBlinkGapMin = 2.2f;
    public float blockerBlinkGapMax = 6;
    public float blockerBlinkSeconds = 0.11f;
    public float blockerTrapReleaseDistance = 16;
    public float blockerTrapReanchorMargin = 0.5f;
    public float blockerGroundClearance;
    public float blockerStopDistance = 6;
    public float blockerChargeTelegraphSeconds = 0.55f;
    public float blockerChargeFlipSeconds = 0.16f;
    public float blockerChargeSettleSeconds = 0.02f;
    public float blockerChargeCooldownSeconds = 4;
    public float blockerFormingFlipSeconds = 0.26f;
    public float blockerFormingSettleSeconds = 0.1f;
    public float blockerLeapRiseSeconds = 0.3f;
    public float blockerLeapHangSeconds = 0.9f;
    public float blockerLeapFallSeconds = 0.2f;
    public float blockerLeapGapSeconds = 1.2f;
    public float blockerLeapHeightEdges = 2.2f;
    public float blockerLeapSmashHalfEdges = 0.85f;
    public float blockerLeapSmashDamageMult = 1;
    public float blockerLeapRecoverySeconds = 2;
    public float blockerRingStepEdges = 2.5f;
    public float blockerShimmySeconds = 0.5f;
    public float blockerShimmyShake = 0.12f;
    public float blockerBeamHeightEdges = 1;
    public float blockerBeamGlowHeightEdges = 0.35f;
    public float blockerBeamNodeEdges = 0.2f;
    public float blockerGridPollSeconds = 0.25f;
    public float blockerShoveSeconds = 0.18f;
    public float blockerBeamThicknessEdges = 0.16f;
    public float blockerOnScreenMargin = 0.12f;
    public float blockerDrainSpellSeconds = 10;
    public float blockerStuckSeconds = 4;
    public float blockerBoxCloseTimeoutSeconds = 12;
    public float blockerStunStarsSize = 0.5f;
    public float blockerStunStarsLift = 0.18f;
    public float blockerBounceHitstop = 0.12f;
    public float blockerBounceSeconds = 0.28f;
    public float blockerBounceRecoverySeconds = 0.6f;
    public float blockerCrushDamageMult = 1.5f;
    public float blockerDeathPauseSeconds = 0.8f;
    public float blockerDeathPauseRadiusEdges = 3;
    public float blockerTreeSiegeDistance = 34;
    public float blockerTreeDrainPerSecond = 0.05f;
    public float blockerKingScaleMultiplier = 2.1f;
    public float blockerKingFlipSeconds = 0.8f;
    public float blockerKingSettleSeconds = 1.6f;
    public float blockerKingVulnerableSeconds = 0.9f;
    public float blockerKingShockwaveRadiusMultiple = 2.2f;
    public float blockerKingShockwaveDamageMult = 0.7f;
    public float blockerKingRageHealthFraction = 0.35f;
    public float blockerKingRageFlipSeconds = 0.45f;
    public bool blockerFaceTumbles;
    public bool blockerTrapLocks = true;
    public bool blockerInvulnerableWhenStill = true;
    public int blockerTrapGridSize = 6;
    public int blockerChargeSquares = 3;
    public int blockerChargeMaxAtOnce = 2;
    public int blockerFenceSlots = 24;
    public int blockerCageRings = 1;
}
