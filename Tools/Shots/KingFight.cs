namespace Tools;

/// <summary>The king of the cubes with his own mind, as he comes, lands, lies open and rages.</summary>
sealed class KingFight : DangerShot
{
    protected override void Play()
    {
        Balance.godMode = true;
        GoTo(new(-24, 0, 20));
        var king = Send("BlockerKing", Guardian + new Vector3(-8, 0, 12), 6.5f);
        StepUntil(() => !king.IsSettling);
        Take("calls");
        Step(0.8f);
        Take("comes");
        StepUntil(() => king.IsSettling);
        Step(0.1f);
        Take("lands");
        Step(0.6f);
        Take("open");
        king.TakeDamage(king.maxHealth * 0.7f / king.incomingDamageMult);
        StepUntil(() => !king.IsSettling);
        Step(0.9f);
        Take("rages");
        king.TakeDamage(king.maxHealth);
        Step(0.3f);
        Take("bursts");
    }

    static void StepUntil(Func<bool> isReached)
    {
        while (!isReached()) Step();
    }
}
