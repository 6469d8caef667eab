namespace Tools;

/// <summary>Wanderers at the rim, as the Guardian finds them: strolling, looking up, and on their way to him.</summary>
sealed class Wanderers : Shot
{
    protected override void Build()
    {
        foreach (var service in (ReadOnlySpan<Component>)[new PoolManager(), new HitEffectManager(), new WaveManager()]) World.Add(service);
        ArenaScene.Build();
    }

    protected override void Play()
    {
        var player = PlayerController3D.Instance!;
        player.Position = new(30, 1, -30);
        Step();
        IsometricCameraFollow.Instance!.JumpToTarget();
        foreach (var (x, z) in new[] { (44, -24), (40, -16), (33, -15), (20, -19), (46, -31) })
        {
            Vector3 home = new(x, 0, z);
            WaveManager.Instance!.SpawnRoamerAt(home)!.Object.Add(new RoamingWanderer()).Begin(home);
        }
        Step(2);
        Take("strolling");
        player.Position = new(35, 1, -24);
        Step(0.3f);
        Take("alert");
        Step(1.5f);
        Take("awake");
    }
}
