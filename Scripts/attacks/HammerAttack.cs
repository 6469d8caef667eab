namespace Game;

/// <summary>A slam that sends enemies flying. It does not strike yet.</summary>
public sealed class HammerAttack() : Weapon("Hammer",
    "A heavy frontal slam that sends enemies flying with devastating force.",
    new(0.5, 0.5, 0.55), Balance.hammerBaseDamage, Balance.hammerCooldown, Balance.hammerRange)
{
    protected override int knockbackWeight => 3;
    public override string GetStatsText() => StatsText("Slam + Knockback");
    protected override SFXType GetAttackSFX() => SFXType.SlamHit;
    protected override bool PlaysOwnCastSFX => true;

    public override void Execute() { }
}
