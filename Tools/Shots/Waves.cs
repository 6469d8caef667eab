namespace Tools;

/// <summary>A run as it is played: the first gap, a portal that opens, the third wave, a boss, the choice after him, and a rush.</summary>
sealed class Waves : Shot
{
    static WaveManager Run => WaveManager.Instance!;
    readonly Autoplayer player = new();

    protected override void Build() => HeadlessRun.Begin(seed: 0);

    protected override void Play()
    {
        Take("gap");
        World.Add(player);
        WaitFor(() => Run.CurrentWave == 1);
        GoToPortal();
        Step(1.5f);
        Take("opening");
        player.StandsStill = false;
        WaitFor(() => Run.CurrentWave == 3 && CountAround(PlayerController3D.Instance!.Position) >= 4);
        Take("third");
        TakeBoss(wave: 5);
        player.StandsStill = false;
        WaitFor(Run.IsWaitingForChoice);
        StandAt(new(-2, 0, -25));
        Step(2);
        Take("choice");

        BossPortal.Instance!.HidePortals();
        TakeBoss(wave: 10);
        BossPortal.Instance!.HidePortals();
        Run.StartNewRun(41, skipBossAtEntry: false);
        WaitFor(() => Run.IsWaveActive);
        StandAt(new(0, 0, -20));
        Step(1);
        Take("announcement");
        Step(50);
        Take("rush");
    }

    void TakeBoss(int wave)
    {
        Run.StartNewRun(wave, skipBossAtEntry: false);
        player.StandsStill = false;
        WaitFor(() => Run.CurrentWave == wave);
        GoToPortal();
        WaitFor(Run.IsBossActive);
        Step(0.4f);
        Take($"arrival{wave}");
        Step(2);
        Take($"boss{wave}");
    }

    static int CountAround(Vector3 place) => BaseEnemyAI.ActiveEnemies.Count(enemy => Vector3.Distance(enemy.Position, place) < 9);

    /// <summary>To look on while a portal opens.</summary>
    void GoToPortal()
    {
        var portal = World.Find<WaveSpawnPortal>()!;
        StandAt(portal.Position + portal.FacingDirection * 7);
    }

    void StandAt(Vector3 place)
    {
        player.StandsStill = true;
        PlayerController3D.Instance!.Position = place with { Y = 1 };
        Step();
        IsometricCameraFollow.Instance!.JumpToTarget();
    }

    static void WaitFor(Func<bool> isReached)
    {
        for (int seconds = 0; !isReached(); seconds++)
        {
            if (seconds > 600) throw new TimeoutException("it never comes");
            Step(0.5f);
        }
    }
}
