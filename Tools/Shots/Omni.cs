namespace Tools;

/// <summary>The Guardian gathers strength among slimes, and frees it.</summary>
sealed class Omni : Shot
{
    protected override void Build()
    {
        ArenaScene.Build();
        foreach (var service in (ReadOnlySpan<Component>)[new PoolManager(), new HitEffectManager(), new DamageNumbers(), new GameInputManager()])
            World.Add(service);
        PlayerStats.Instance!.Destroy();
        (Balance.debugGrantSurgeStoneMaxed, Balance.godMode) = (true, true);
        var guardian = PlayerController3D.Instance!.Position = new(-24, 1, 26);
        for (int i = 0; i < 20; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, i * 137.5f, 0));
            Figures.Slime(guardian with { Y = 0 } + way * (3 + MathF.Sqrt(i) * 1.3f), 1.2f, Figures.Tiers[i % 4], guardian);
        }
    }

    protected override void Play()
    {
        IsometricCameraFollow.Instance!.JumpToTarget();
        Input.Press(Key.Space);
        foreach (float seconds in (float[])[0.6f, 1.2f, 1.4f])
        {
            Step(seconds);
            Take($"{Time.Now:0.0}");
        }
        Input.Release(Key.Space);
        Step(0.06f);
        Take("free");
        Step(0.1f);
        Take("free2");
    }
}
