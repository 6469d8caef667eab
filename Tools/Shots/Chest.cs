namespace Tools;

/// <summary>The training chest, shut and bursting, with a potion beside it.</summary>
sealed class Chest : Shot
{
    protected override void Build()
    {
        ArenaScene.Build();
        World.Root["Player"].Position = new(-4, 1, -19);
        TrainingChest.SpawnAt(new(0, 0, -18));
        PotionPickup.SpawnAt(new(3, 0, -18));
    }

    protected override void Play()
    {
        Step(1);
        Take("shut");
        World.Root["Player"].Position = new(-1.6f, 1, -18);
        Step(0.35f);
        Take("bursting");
    }
}
