namespace Tools;

/// <summary>What shows of the Great Tree's health: weak, whole, greeting a wave, struck, and the ring in which it heals.</summary>
sealed class TreeStates : Shot
{
    protected override void Build()
    {
        World.Add(new HitEffectManager());
        World.Add(new DamageNumbers());
        ArenaScene.Build();
    }

    protected override void Play()
    {
        var tree = TreeHealth.Instance!;
        Step(1);
        Take("weak");
        tree.ResetHealth();
        Step(1);
        Take("whole");
        tree.Run(tree.PulseTwice());
        Step(0.27f);
        Take("pulse");
        Step(1);
        tree.TakeDamage(20);
        Step(0.05f);
        Take("struck");
        PlayerHealth.Local!.TakeDamage(20);
        Step(0.05f);
        Take("hurt");
        tree.DrainHealth(430);
        Step(1);
        Take("dying");
    }
}
