namespace Game;

/// <summary>Strikes enemies where they stand. It does not strike yet.</summary>
public sealed class ShadowStrikeAttack() : Spell("Shadow Strike",
    "Shadow mana reaches through darkness to strike instantly.",
    new(0.35, 0.2, 0.5), Balance.shadowStrikeBaseDamage, Balance.shadowStrikeCooldown, Balance.shadowStrikeRange)
{
    int TargetCount => (level - 1) / 2 + 1;

    public override string GetStatsText() => StatsText($"{TargetCount} Target(s)");
    protected override SFXType GetAttackSFX() => SFXType.AbilityHit;

    public override void Execute() { }
}
