namespace Game;

/// <summary>Strikes enemies where they stand, chosen at random among all in range.</summary>
public sealed class ShadowStrikeAttack() : Spell("Shadow Strike",
    "Shadow mana reaches through darkness to strike instantly.",
    new(0.35, 0.2, 0.5), Balance.shadowStrikeBaseDamage, Balance.shadowStrikeCooldown, Balance.shadowStrikeRange)
{
    readonly List<BaseEnemyAI> targets = [];

    int TargetCount => (level - 1) / 2 + 1;

    public override string GetStatsText() => StatsText($"{TargetCount} Target(s)");
    protected override SFXType GetAttackSFX() => SFXType.AbilityHit;

    public override void Execute()
    {
        float range = GetRange(), damage = GetDamage();
        targets.Clear();
        foreach (var enemy in BaseEnemyAI.ActiveEnemies)
            if (enemy.IsAlive() && Gap(Position, enemy) <= range) targets.Add(enemy);
        if (targets.Count == 0 && OmniForceFire) HitEffectManager.Instance?.SpawnShadowMark(Position + GetAimDirection() * range);

        for (int left = TargetCount; left > 0 && targets.Count > 0;)
        {
            int index = Random.Whole(0, targets.Count - 1);
            var enemy = targets[index];
            targets.RemoveAt(index);
            if (!enemy.IsAlive()) continue;         // another's death took it along
            HitEffectManager.Instance?.SpawnShadowMark(enemy.Position);
            enemy.TakeDamageFromMana(damage, HitEffectType.Shadow);
            left--;
        }
    }
}
