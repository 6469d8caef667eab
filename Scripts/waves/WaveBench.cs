namespace Game;

/// <summary>The waves that developers order in <see cref="WaveTestConfig"/> while the game runs.</summary>
static class WaveBench
{
    const int PORTAL = 1;           // in the east

    /// <returns>the plan itself when nothing else is ordered</returns>
    public static WavePlan Change(WavePlan plan)
    {
        var test = Balance.waveTest;
        if (test.enemyBenchEnabled) return PlanBench(plan.Wave, test);
        bool isFirst = plan.Wave == 1;
        if (isFirst && test.sporeKingTestOnStart) return new(1, [PORTAL]) { Boss = BossKind.SporeKing };
        if (isFirst && test.bossTestOnStart) return new(1, [PORTAL], EnemySlotKind.Attacker, 1) { Splitters = 1, Boss = BossKind.ManaBlight };
        if (isFirst && test.splitterTestOnWave1) plan.Splitters = 1;
        if (test.sporekinTestMode && (isFirst || test.sporekinTestAllSpawns)) (plan.Splitters, plan.Boss) = (0, null);
        if (test.sporekinTestMode && isFirst) plan.Count = Math.Max(1, test.sporekinTestWaveOneCount);
        return plan;
    }

    /// <summary>One kind out of one portal; in every second wave its boss alone.</summary>
    static WavePlan PlanBench(int wave, WaveTestConfig test)
    {
        int portal = Math.Clamp(test.enemyBenchPortal, 0, SpawnRing.COUNT - 1), count = Math.Max(1, test.enemyBenchCount);
        if (test.enemyBenchBossWaves && wave % 2 == 0) return new(wave, [portal]) { Boss = GetBenchBoss(test) };
        return test.enemyBenchEnemy == EnemySlotKind.Splitter
            ? new(wave, [portal]) { Splitters = count }
            : new(wave, [portal], test.enemyBenchEnemy, count);
    }

    static BossKind GetBenchBoss(WaveTestConfig test) => !test.enemyBenchAutoBoss ? test.enemyBenchBoss : test.enemyBenchEnemy switch
    {
        EnemySlotKind.Sporekin => BossKind.SporeKing,
        EnemySlotKind.Blocker  => BossKind.BlockerKing,
        _                      => BossKind.ManaBlight,
    };
}
