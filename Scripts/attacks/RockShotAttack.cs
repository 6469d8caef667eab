namespace Game;

/// <summary>Shards of stone that seek their target.</summary>
public sealed class RockShotAttack() : Spell("Rock Shot",
    "Earth mana condenses into a stone projectile. Targets nearest enemy.",
    new(0.6, 0.45, 0.2), Balance.rockShotBaseDamage, Balance.rockShotCooldown, Balance.rockShotRange)
{
    static readonly Vector3 hand = new(0, 0.3f, 0);

    public override string GetStatsText() => StatsText("Earth Projectile");
    protected override SFXType GetAttackSFX() => SFXType.StoneHit;

    public override void Execute()
    {
        if (FindNearestEnemy(Position, GetRange()) is not { } target || WayTo(target.Position) is not { } way) return;
        Gesture(way);
        var rock = PoolManager.Take<RockProjectile>();
        (rock.Position, rock.Object.Active) = (Position + way + hand, true);
        rock.Initialize(GetDamage(), GetRange(), level, target, way * Balance.rockShotProjectileSpeed);
    }
}
