namespace Game;

/// <summary>What comes in a wave, and through which portal. The portals take from it until it is used up.</summary>
/// <param name="spawnPoints">where the portals stand, in the order in which they are dealt to</param>
public sealed class WavePlan(int wave, int[] spawnPoints)
{
    readonly Dictionary<int, Queue<EnemySlotKind>> perPortal = spawnPoints.ToDictionary(point => point, _ => new Queue<EnemySlotKind>());

    public int Wave => wave;
    public int[] SpawnPoints => spawnPoints;
    public int TotalSlots => perPortal.Values.Sum(kinds => kinds.Count);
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

    /// <returns>false when nothing is left; whoever needs an enemy all the same takes an Attacker</returns>
    public bool TryPullForPortal(int spawnIndex, out EnemySlotKind kind)
    {
        kind = EnemySlotKind.Attacker;
        return perPortal.TryGetValue(spawnIndex, out var kinds) && kinds.TryDequeue(out kind);
    }
}
