namespace Game;

/// <summary>A sweep all around. It does not strike yet.</summary>
public sealed class TwoHandedAxeAttack() : Weapon("Two-Handed Axe",
    "A devastating 360-degree sweep that cleaves all surrounding enemies.",
    new(0.6, 0.3, 0.15), Balance.axeBaseDamage, Balance.axeCooldown, Balance.axeRange)
{
    protected override int knockbackWeight => 2;
    public override string GetStatsText() => StatsText("360° Sweep");
    protected override SFXType GetAttackSFX() => SFXType.AxeSweep;

    public override void Execute() { }
}
