namespace Game;

/// <summary>Rocks that seek their target. None flies yet.</summary>
public sealed class RockShotAttack() : Spell("Rock Shot",
    "Earth mana condenses into a stone projectile. Targets nearest enemy.",
    new(0.6, 0.45, 0.2), Balance.rockShotBaseDamage, Balance.rockShotCooldown, Balance.rockShotRange)
{
    public static SceneObject BuildRockPrototype() => new("Rock") { Active = false };

    public override string GetStatsText() => StatsText("Earth Projectile");
    protected override SFXType GetAttackSFX() => SFXType.StoneHit;

    public override void Execute() { }
}
