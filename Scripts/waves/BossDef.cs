namespace Game;

/// <summary>What makes a body a boss. Sizes are parts of the boss's visual scale.</summary>
/// <param name="template">the path of the body</param>
/// <param name="makeDriver">what fights in him, once he has landed; none for a body that does so itself</param>
/// <param name="shape">of the whole body</param>
/// <param name="middle">the height of his middle over his origin, before he is scaled, like the radius</param>
/// <param name="barHeight">over his origin</param>
/// <param name="isBarSteady">it does not rise and sink with him</param>
public sealed record BossDef(BossKind kind, string template, Func<Component>? makeDriver, Vector3 shape, float radius, float middle,
    float barHeight, float barWidth, bool isBarSteady = false);
