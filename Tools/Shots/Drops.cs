namespace Tools;

/// <summary>Orbs and cores of every stage, from the poorest to the richest.</summary>
sealed class Drops : Shot
{
    static readonly int[]
        orbs = [20, 150, 250, 450, 800, 1200, 2000, 3000, 5000],
        cores = [5, 100, 200, 400, 600, 900, 1200, 2000, 3000];

    protected override void Build()
    {
        ArenaScene.Build();
        for (int i = 0; i < orbs.Length; i++)
        {
            XPOrb.SpawnAt(new(i * 2 - 8, 0, -22), orbs[i]).SetSpawnVelocity(default);
            MonsterCore.SpawnAt(new(i * 2 - 8, 0, -18.5f), cores[i]).SetSpawnVelocity(default);
        }
        foreach (var type in Enum.GetValues<QuestSampleType>()) EnemySamplePickup.SpawnAt(new((int)type * 2 - 6, 0, -25), type);
        PotionPickup.SpawnAt(new(6, 0, -25));
    }

    protected override void Play()
    {
        Step(1);
        Take();
    }
}
