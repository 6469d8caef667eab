namespace Game;

/// <summary>A boomerang that shreds whom it finds and comes back. None flies yet.</summary>
public sealed class BoomerangAttack() : Weapon("Boomerang",
    "A spinning chevron that locks onto enemies and shreds them in place.",
    new(0.7, 0.7, 0.75), Balance.boomerangBaseDamage, Balance.boomerangCooldown, Balance.boomerangRange)
{
    public static SceneObject BuildBoomerangPrototype() => new("Boomerang") { Active = false };

    public override StatType GoverningStat => StatType.DEX;
    protected override float GetStatDamage() => PlayerStats.Instance is { } stats ? 0.5f * stats.TotalSTR + 0.3f * stats.TotalDEX : 0;
    protected override float GetOwnCooldown() => MathF.Max(Balance.boomerangCooldown - 0.3f * (level - 1), Balance.boomerangMinCooldown);
    protected override SFXType GetAttackSFX() => SFXType.WindHit;

    public override void Execute() { }
}
