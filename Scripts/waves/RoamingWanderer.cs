namespace Game;

/// <summary>
/// Lets an enemy stroll about its home until the Guardian comes near or something hurts it. Then it looks up, and from then
/// on it is an enemy like all others.
/// </summary>
public sealed class RoamingWanderer : Component
{
    const float ARRIVED = 0.5f, STROLL_TURN_SPEED = 4, SLOWEST = 0.1f;

    BaseEnemyAI enemy;
    Vector3 home, driftTarget;
    float repickAt;

    protected override void OnCreate() => enemy = Get<BaseEnemyAI>()!;

    public void Begin(Vector3 homePoint)
    {
        home = homePoint;
        PickDriftTarget();
        Run(Live());
    }

    /// <summary>Ends at the latest when the enemy goes back to its pool.</summary>
    Routine Live()
    {
        using var stroll = enemy.TakeOver(bites: true);
        float health;
        do
        {
            health = enemy.currentHealth;
            Drift();
            yield return null;
        }
        while (enemy.currentHealth >= health && !IsPlayerNear());
        enemy.ReportExternalMovement(false);
        yield return Seconds(MathF.Max(Balance.roamerAlertSeconds, 0), _ => LookAtPlayer());
    }

    bool IsPlayerNear() => PlayerLocator.Get() is { } player
        && ((player.Position - Position) with { Y = 0 }).Length() <= Balance.roamerWakeDistance;

    void Drift()
    {
        var way = (driftTarget - Position) with { Y = 0 };
        bool hasArrived = way.Length() < ARRIVED;
        if (hasArrived || Time.Now >= repickAt) PickDriftTarget();
        enemy.ReportExternalMovement(!hasArrived);
        if (hasArrived) return;
        enemy.TryPush(way.Direction() * MathF.Max(Math.Clamp(Balance.roamerWanderSpeedFraction, 0, 1) * enemy.moveSpeed, SLOWEST) * Time.Delta);
        Rotation = Maths.Turn(Rotation, Maths.Look(way), STROLL_TURN_SPEED * Time.Delta);
    }

    void PickDriftTarget()
    {
        float turn = Random.Range(0, MathF.Tau), away = MathF.Max(Balance.roamerWanderRadius, 1) * MathF.Sqrt(Random.Value);
        driftTarget = Balance.ClampToArena(home + Maths.Around(turn, away));
        repickAt = Time.Now + Random.Range(2.5f, 6);
    }

    void LookAtPlayer()
    {
        if (!enemy.IsAlive() || PlayerLocator.Get() is not { } player) return;
        var way = (player.Position - Position) with { Y = 0 };
        if (way != default) Rotation = Maths.Turn(Rotation, Maths.Look(way), MathF.Max(Balance.roamerAlertTurnSpeed, 1) * Time.Delta);
    }
}
