namespace Game;

/// <summary>A thrust through whole rows. It does not strike yet.</summary>
public sealed class LanceAttack() : Weapon("Lance",
    "A long thrust that stabs THROUGH enemies as it extends - the more it levels, the more times it stabs each foe it skewers.",
    new(0.85, 0.75, 0.55), Balance.lanceBaseDamage, Balance.lanceCooldown, Balance.lanceRange)
{
    protected override SFXType GetAttackSFX() => SFXType.SwordHit;

    public override void Execute() { }
}
