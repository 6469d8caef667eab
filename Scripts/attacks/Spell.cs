namespace Game;

/// <summary>An attack by mana. It fires by itself, and only at enemies in its range.</summary>
public abstract class Spell(string attackName, string description, Color attackColor, float baseDamage, float cooldown, float range)
    : BaseAttack(attackName, description, attackColor, baseDamage, cooldown, range)
{
    const float GESTURE = 9;                        // metres per second

    public override StatType GoverningStat => StatType.INT;

    /// <summary>The nearest enemy in range; in a burst of all attacks, without one, a place where the Guardian aims.</summary>
    protected Vector3? FindAim() => FindNearestEnemy(Position, GetRange())?.Position ?? (OmniForceFire ? Position + GetAimDirection() * GetRange() : null);

    /// <summary>Along the ground; null for what stands in the Guardian.</summary>
    protected Vector3? WayTo(Vector3 place)
    {
        var way = (place - Position) with { Y = 0 };
        return way.Length() > 0.1f ? way.Direction() : null;
    }

    /// <summary>The Guardian throws himself into it.</summary>
    /// <param name="turn">degrees per second, to the right</param>
    protected void Gesture(Vector3 way, float turn = 0) => GetInChildren<BodyWeight>()?.Throw(way * GESTURE, turn);

    /// <returns>the enemy that was struck</returns>
    public static BaseEnemyAI? Strike(IDamageable target, float damage, HitEffectType hitEffect)
    {
        target.TakeDamageFromMana(damage, hitEffect);
        return target as BaseEnemyAI;
    }
}
