namespace Tools;

/// <summary>A portal's life from the game's camera: it opens, waits on each side of the arena, is struck, destroyed, and collapses.</summary>
sealed class Portals : Shot
{
    protected override void Build() => ArenaScene.Build();

    protected override void Play()
    {
        GoTo(3);
        var plan = new WavePlan(1, [0, 1, 2, 3, 4, 5, 6, 7], EnemySlotKind.Hunter, 40);
        var portal = WaveSpawnPortal.Open(3, plan);
        Step(0.2f);
        Take("0.2");
        Step(0.4f);
        Take("0.6");
        Step(0.4f);
        Take("1.0");
        Step(0.5f);
        Take("1.5");
        Step(1);
        Take("2.5");
        Step(2);
        Take("waiting");
        portal.TakeDamage(50);
        Step(0.1f);
        Take("struck");
        foreach (int i in (int[])[0, 1, 2, 4, 5, 6, 7]) WaveSpawnPortal.Open(i, plan);
        Step(5);
        foreach (int i in (int[])[0, 1, 2, 4, 5, 7])
        {
            GoTo(i);
            Take($"at{i}");
        }
    }

    static void GoTo(int spawnIndex)
    {
        PlayerController3D.Instance!.Position = SpawnRing.GetSpawnPointPosition(spawnIndex) - SpawnRing.GetSpawnDirection(spawnIndex) * 7;
        Step();
        IsometricCameraFollow.Instance!.JumpToTarget();
        Step();
    }
}
