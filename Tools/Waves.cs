namespace Tools;

/// <summary>Plays whole runs without a window, and tells how each wave went.</summary>
static class Waves
{
    const float FRAME = 1 / 60f, LONGEST = 400;         // seconds

    public static int Play(ulong seed, int count)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        Engine.Random.Seed((int)seed);
        Start.Run();
        World.Step(FRAME);
        if (World.Find<RunHUD>() == null) World.Add(new Canvas("Display", 100, new RunHUD()));
        World.Add(new Autoplayer());
        var waves = WaveManager.Instance!;
        for (int second = 0; waves.CurrentWave <= count; second++)
        {
            for (int i = 0; i < 60; i++) World.Step(FRAME);
            if (second % 5 == 0)
                Console.WriteLine($"{second,4} s  wave {waves.CurrentWave,2}{(waves.IsWaveActive ? "*" : " ")}  {waves.GetActiveEnemyCount(),3} alive, {waves.GetEnemiesKilledThisWave()} of {waves.GetTotalEnemiesThisWave()}  {watch.Elapsed.TotalSeconds:0} s");
            if (second > LONGEST * count) return 1;
        }
        return 0;
    }
}
