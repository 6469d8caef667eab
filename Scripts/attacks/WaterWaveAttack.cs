namespace Game;

/// <summary>A wave that rolls through enemies. It does not roll yet.</summary>
public sealed class WaterWaveAttack() : Spell("Tidal Wave",
    "Water mana crashes forward in a wide arc, pushing enemies back.",
    new(0.2, 0.6, 1), Balance.waterBaseDamage, Balance.waterCooldown, Balance.waterRange)
{
    public override string GetStatsText() => StatsText("Piercing wave + trail");
    protected override SFXType GetAttackSFX() => SFXType.WaterHit;

    public override void Execute() { }
}
