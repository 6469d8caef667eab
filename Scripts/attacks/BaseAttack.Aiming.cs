namespace Game;

// At whom it fires. All distances run over the ground and end where a body begins.
public abstract partial class BaseAttack
{
    const float TOO_NEAR = 0.1f;                    // metres, below which there is no direction
    const float LOOK_SECONDS = 0.25f;               // for which he looks where he struck

    protected virtual bool IsEnemyInRange()
    {
        float reach = GetRange();
        foreach (var enemy in BaseEnemyAI.ActiveEnemies)
            if (enemy.IsAlive() && Gap(Position, enemy) <= reach) return true;
        return false;
    }

    /// <summary>The nearest that is less than so far away; of two, the one that lives longer.</summary>
    public static BaseEnemyAI? FindNearestEnemy(Vector3 origin, float maxDist, Predicate<BaseEnemyAI>? isWanted = null)
    {
        BaseEnemyAI? nearest = null;
        foreach (var enemy in BaseEnemyAI.ActiveEnemies)
        {
            if (!enemy.IsAlive()) continue;
            float gap = Gap(origin, enemy);
            if (gap < maxDist && isWanted?.Invoke(enemy) != false) (nearest, maxDist) = (enemy, gap);
        }
        return nearest;
    }

    /// <summary>Negative within its body.</summary>
    protected static float Gap(Vector3 from, BaseEnemyAI enemy) => Over(enemy.Position - from).Length() - enemy.GetXZColliderRadius();

    protected static Vector3 Over(Vector3 way) => way with { Y = 0 };

    /// <summary>Where the player steers, else where the Guardian looks.</summary>
    public Vector3 GetAimDirection() =>
        PlayerController3D.Instance?.lastMoveDirection is { } way && way != default ? AlongGround(way) : AlongGround(Object.Forward);

    /// <summary>The same direction without its height, of length 1; forward in the world where nothing is left.</summary>
    protected static Vector3 AlongGround(Vector3 way) => Over(way).Length() > TOO_NEAR ? Over(way).Direction() : Vector3.UnitZ;

    /// <summary>Turns the Guardian there.</summary>
    /// <returns>the direction along the ground</returns>
    protected Vector3 Face(Vector3 direction)
    {
        direction = AlongGround(direction);
        Rotation = Maths.Look(direction);
        Get<PlayerController3D>()?.KeepFacing(LOOK_SECONDS);
        return direction;
    }

    /// <summary>Turns the Guardian to the nearest enemy; without one he keeps looking where he does.</summary>
    /// <param name="rangeMultiplier">how far beyond its range he notices one</param>
    protected Vector3 RotateTowardNearest(float rangeMultiplier)
    {
        var way = Over((FindNearestEnemy(Position, GetRange() * rangeMultiplier)?.Position ?? Position) - Position);
        return way.Length() > TOO_NEAR ? Face(way) : AlongGround(Object.Forward);
    }
}
