namespace Game;

/// <summary>Heals the Guardian and the tree. It does not heal yet.</summary>
public sealed class HealingPulseAttack() : Spell("Healing Pulse",
    "Healing mana restores you and the Great Tree, weakening nearby corruption.",
    new(0.4, 0.9, 0.4), Balance.healingPulseBaseDamage, Balance.healingPulseCooldown, Balance.healingPulseRange)
{
    protected override SFXType GetAttackSFX() => SFXType.AbilityHit;

    public override void Execute() { }
}
