namespace Game;

/// <summary>Fire that erupts around the Guardian. It does not burn yet.</summary>
public sealed class FireBurstAttack() : Spell("Flame Burst",
    "Fire mana erupts outward, scorching all nearby enemies.",
    new(1, 0.4, 0.1), Balance.fireBaseDamage, Balance.fireCooldown, Balance.fireRange)
{
    public override string GetStatsText() => StatsText("AoE Burst");
    protected override SFXType GetAttackSFX() => SFXType.FireHit;

    public override void Execute() { }
}
