namespace Game;

/// <summary>Fire that erupts around the Guardian and scorches all in its ring.</summary>
public sealed class FireBurstAttack() : Spell("Flame Burst",
    "Fire mana erupts outward, scorching all nearby enemies.",
    new(1, 0.4, 0.1), Balance.fireBaseDamage, Balance.fireCooldown, Balance.fireRange)
{
    const float RING = 4;                           // metres that the effect reaches at its own size
    const float TWIST = 2600;                       // degrees per second with which he turns into it
    const float CROWD = 8;                          // so many burn for the strongest shake

    readonly HitSet burnt = new();

    public override string GetStatsText() => StatsText("AoE Burst");
    protected override SFXType GetAttackSFX() => SFXType.FireHit;

    public override void Execute()
    {
        float radius = GetRange(), damage = GetDamage();
        int enemies = 0;
        burnt.Clear();
        foreach (var target in burnt.In(PhysicsHelper.OverlapSphere(Position, radius)))
        {
            target.TakeDamageNoVFX(damage, isMana: true);
            if (target is not BaseEnemyAI enemy) continue;
            enemies++;
            HitEffectManager.Instance?.SpawnHit(enemy.GetHitEffectSurfacePosition(), HitEffectType.Fire, 0.5f);
        }
        HitEffectManager.Instance?.SpawnFireExplosion(PlayerModelAnchors.HalfHeight(Object), radius / RING);
        Gesture(default, TWIST);
        if (enemies == 0) return;
        HitJuice.Shake(0.08f + 0.1f * MathF.Min(enemies / CROWD, 1), 0.12f);
        HitJuice.HitStopThrottled(0.03f, minGap: 1);
    }
}
