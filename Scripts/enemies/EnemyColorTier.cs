namespace Game;

/// <summary>The colours of an enemy; the wave decides which.</summary>
public readonly record struct EnemyColorTier(Color Bright, Color Dark, Color Emission, string Name);
