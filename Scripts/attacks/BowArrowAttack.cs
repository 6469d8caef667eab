namespace Game;

/// <summary>Volleys of burning arrows. It does not shoot yet.</summary>
public sealed class BowArrowAttack() : Weapon("Bow & Arrow",
    "Fire arrows that stick, burn, and explode on enemies.",
    new(0.4, 0.7, 0.3), Balance.bowBaseDamage, Balance.bowCooldown, Balance.bowRange)
{
    public override StatType GoverningStat => StatType.DEX;
    protected override float GetStatDamage() => PlayerStats.Instance is { } stats ? 0.5f * stats.TotalSTR + 0.5f * stats.TotalDEX : 0;

    public override void Execute() { }
}
