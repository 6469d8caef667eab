namespace Game;

// Splitters: their Kings come out of the portals, all at once; their children join the wave where they are born.
public sealed partial class WaveManager
{
    const float KING_SPREAD = 3;        // metres to each side

    void SpawnSplitters(WavePlan plan)
    {
        for (; plan.Splitters > 0; plan.Splitters--)
            if (GetPortal(plan.SpawnPoints[plan.Splitters % plan.SpawnPoints.Length]) is { } portal)
                SpawnEnemy(EnemySlotKind.Splitter, plan.Wave, portal, KING_SPREAD);
            else enemiesToSpawnThisWave--;
    }

    /// <summary>Nobody had counted it; its portal takes on its worth.</summary>
    public void RegisterSplitterChild(SplitterAI child)
    {
        child.OnEnemyDeath += OnDynamicEnemyDefeated;
        if (child.waveNumber == CurrentWave) enemiesToSpawnThisWave++;
        Join(child);
        GetPortal(child.spawnPointIndex)?.AddHealth(
            Math.Max(1, Maths.Round(Balance.portalHealthModifier * Balance.ComputeEnemyHPInt(CurrentWave))),
            Maths.Round(Balance.portalXPModifier * Balance.ComputeEnemyXP(CurrentWave)),
            Maths.Round(Balance.portalCoreModifier * ((Balance.coreDropMin + Balance.coreDropMax) / 2)));
    }

    /// <summary>One that bursts is dead, and its children are not born yet.</summary>
    static bool IsAnySplitting()
    {
        foreach (var splitter in World.All<SplitterAI>())
            if (splitter.IsSplitting) return true;
        return false;
    }
}
