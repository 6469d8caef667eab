namespace Game;

// Small things that are seen.
public sealed partial class GameBalanceConfig
{
    // ---- Blob shadows ----

    public bool blobShadowsEnabled = true;
    public float blobShadowGroundY = 0.05f;
    public float blobShadowOpacity = 0.35f;
    public float blobShadowRadiusMultiplier = 1.15f;
    public float blobShadowFallbackRadius = 0.5f;

    // ---- Damage numbers ----

    public float damageNumberStackWindow = 0.6f;
    public float damageNumberCriticalThreshold = 20;

    // ---- World health bars ----

    public float worldBarFillSmoothing = 3;
    public float worldBarGhostTrailSpeedFraction = 0.5f;
    public float worldBarDamageFlashDuration = 0.28f;
    public float worldBarDamageFlashScaleAmount = 0.22f;
    public float worldBarDamageFlashColorBlend = 0.75f;
}
