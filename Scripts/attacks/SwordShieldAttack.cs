namespace Game;

/// <summary>The sword, and the shield that takes part of what comes from the front. Neither is in his hands yet.</summary>
public sealed class SwordShieldAttack() : Weapon("Sword & Shield",
    "Slash in a cone and block frontal attacks with your shield.",
    new(0.7, 0.7, 0.8), Balance.swordBaseDamage, Balance.swordCooldown, Balance.swordRange)
{
    public override string GetStatsText() => StatsText("Cone + Shield Block");
    protected override SFXType GetAttackSFX() => SFXType.SwordHit;

    /// <returns>the part of the damage that the shield keeps off: none, as long as there is no shield</returns>
    public float TryBlock(SceneObject? attacker) => 0;

    public override void Execute() { }
}
