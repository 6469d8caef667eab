namespace Tools;

/// <summary>A run as it is played: the first gap, a portal that opens, the third wave, a boss, the choice after him, and a rush.</summary>
sealed class Waves : Shot
{
    static WaveManager Run => WaveManager.Instance!;
    readonly Autoplayer player = new();

    protected override void Build() => HeadlessRun.Begin(seed: 1);

    protected override void Play()
    {
        Take("gap");
        World.Add(player);
        WaitFor(() => Run.CurrentWave == 1);
        GoToPortal();
        Step(1.5f);
        Take("opening");
        player.Enabled = true;
        WaitFor(() => Run.CurrentWave == 3 && Run.GetActiveEnemyCount() > 6);
        Take("third");
        WaitFor(() => Run.CurrentWave == 5);
        GoToPortal();
        WaitFor(Run.IsBossActive);
        Step(0.4f);
        Take("arrival");
        Step(2);
        Take("boss");
        player.Enabled = true;
        WaitFor(Run.IsWaitingForChoice);
        Step(3);
        Take("choice");

        Run.StartNewRun(41, skipBossAtEntry: false);
        WaitFor(() => Run.IsWaveActive);
        player.Enabled = false;
        Step(1);
        Take("announcement");
        Step(22);
        Take("rush");
    }

    /// <summary>Stands before it and looks on.</summary>
    void GoToPortal()
    {
        player.Enabled = false;
        Input.LeftStick = default;
        var portal = World.Find<WaveSpawnPortal>()!;
        PlayerController3D.Instance!.Position = (portal.Position + portal.FacingDirection * 7) with { Y = 1 };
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
