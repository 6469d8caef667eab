namespace Game;

/// <summary>A spinning star of wind. It does not fly yet.</summary>
public sealed class WindSlashAttack() : Spell("Wind Slash",
    "A spinning wind blade that cuts through enemies in its path.",
    new(0.7, 0.95, 0.8), Balance.windSlashBaseDamage, Balance.windSlashCooldown, Balance.windSlashRange)
{
    public override string GetStatsText() => StatsText("Piercing");
    protected override SFXType GetAttackSFX() => SFXType.WindHit;

    public override void Execute() { }
}
