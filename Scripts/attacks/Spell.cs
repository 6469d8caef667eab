namespace Game;

/// <summary>An attack by mana. It fires by itself, and only at enemies in its range.</summary>
public abstract class Spell(string attackName, string description, Color attackColor, float baseDamage, float cooldown, float range)
    : BaseAttack(attackName, description, attackColor, baseDamage, cooldown, range)
{
    public override StatType GoverningStat => StatType.INT;

    /// <summary>The nearest enemy in range; in a burst of all attacks, without one, a place where the Guardian aims.</summary>
    protected Vector3? FindAim() => FindNearestEnemy(Position, GetRange())?.Position ?? (OmniForceFire ? Position + GetAimDirection() * GetRange() : null);

    /// <summary>Hurts an enemy by mana; anything else only breaks.</summary>
    /// <returns>the enemy that was struck</returns>
    public static BaseEnemyAI? Strike(IDamageable target, float damage, HitEffectType hitEffect)
    {
        if (target is not BaseEnemyAI enemy)
        {
            target.TakeDamage(damage);
            return null;
        }
        enemy.TakeDamageFromMana(damage, hitEffect);
        return enemy;
    }
}
