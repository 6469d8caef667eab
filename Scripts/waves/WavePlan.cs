namespace Game;

/// <summary>What comes in a wave, and through which portal. The portals take from it until it is used up.</summary>
/// <param name="spawnPoints">where the portals stand, in the order in which they are dealt to</param>
public sealed class WavePlan(int wave, int[] spawnPoints)
{
    readonly Dictionary<int, Queue<EnemySlotKind>> perPortal = spawnPoints.ToDictionary(point => point, _ => new Queue<EnemySlotKind>());

    /// <summary>So many of one kind.</summary>
    public WavePlan(int wave, int[] spawnPoints, EnemySlotKind kind, int count) : this(wave, spawnPoints)
    {
        Count = count;
        Deal([.. Enumerable.Repeat(kind, count)]);
    }

    public int Wave => wave;
    public int[] SpawnPoints => spawnPoints;

    /// <summary>How many the portals let out, at most.</summary>
    public int Count { get; set; }

    /// <summary>Splitters come on top, all at once.</summary>
    public int Splitters { get; set; }
    public BossKind? Boss { get; set; }

    public int RemainingForPortal(int spawnIndex) => perPortal.GetValueOrDefault(spawnIndex)?.Count ?? 0;

    public void Deal(IReadOnlyList<EnemySlotKind> kinds)
    {
        for (int i = 0; i < kinds.Count; i++) perPortal[spawnPoints[i % spawnPoints.Length]].Enqueue(kinds[i]);
    }

    public void GiveAllToEach(IReadOnlyList<EnemySlotKind> kinds)
    {
        foreach (var portal in perPortal.Values)
            foreach (var kind in kinds) portal.Enqueue(kind);
    }

    /// <returns>false when nothing is left; a caller that needs an enemy all the same takes an Attacker</returns>
    public bool TryPullForPortal(int spawnIndex, out EnemySlotKind kind)
    {
        if (perPortal.TryGetValue(spawnIndex, out var kinds) && kinds.TryDequeue(out kind)) return true;
        kind = EnemySlotKind.Attacker;
        return false;
    }
}
