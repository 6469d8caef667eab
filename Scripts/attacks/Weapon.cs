namespace Game;

/// <summary>An attack with a weapon in hand. The Guardian carries one of them, and it also strikes at the player's command.</summary>
public abstract class Weapon(string attackName, string description, Color attackColor, float baseDamage, float cooldown, float range)
    : BaseAttack(attackName, description, attackColor, baseDamage, cooldown, range)
{
    public override StatType GoverningStat => StatType.STR;

    /// <summary>How hard it throws enemies back.</summary>
    protected virtual int knockbackWeight => 1;

    /// <summary>Mana strengthens a weapon only once it has been mastered.</summary>
    protected override float ApplyManaMultIfEligible(float dmg) =>
        level < Balance.physicalWeaponManaMultUnlockLevel ? dmg : base.ApplyManaMultIfEligible(dmg);

    /// <summary>
    /// One blow by hand. It throws an enemy back and stuns it, or sends it flying if it dies; anything else only breaks.
    /// </summary>
    /// <param name="forward">where those fly who stand in the Guardian</param>
    /// <returns>the enemy that was struck</returns>
    protected BaseEnemyAI? Strike(IDamageable target, float damage, HitEffectType hitEffect, Vector3 forward, float force = 1)
    {
        if (target is not BaseEnemyAI enemy)
        {
            target.TakeDamage(damage);
            return null;
        }
        var way = (enemy.Position - Position) with { Y = 0 };
        way = way.Length() > 0.1f ? way.Direction() : forward;
        float speed = CalculateKnockbackSpeed(knockbackWeight) * force;
        enemy.Get<EnemyPhysics>()?.RegisterKnockback(way, speed);       // before the damage: who dies of it flies
        enemy.TakeDamage(damage, hitEffect);
        enemy.Stun(Balance.knockbackStunDuration);
        PushBack(enemy, way, speed);
        if (!enemy.IsInFatalityWindow) PlayerStats.Instance?.AddStatXP(StatType.STR, Balance.strXPPerHit);
        return enemy;
    }
}
