namespace Game;

/// <summary>Lightning that leaps from enemy to enemy. It does not strike yet.</summary>
public sealed class LightningChainAttack() : Spell("Chain Lightning",
    "Lightning arcs between enemies, chaining from one to the next.",
    new(1, 0.95, 0.3), Balance.chainLightningBaseDamage, Balance.chainLightningCooldown, Balance.chainLightningRange)
{
    public override string GetStatsText() => StatsText($"Chain {level + 2}x");
    protected override SFXType GetAttackSFX() => SFXType.LightningHit;

    public override void Execute() { }
}
