namespace Tools;

/// <summary>The real scene, from the game's camera: where a run starts, behind the tree, and at each landmark.</summary>
sealed class Arena : Shot
{
    static readonly (string Label, float X, float Z)[] places =
        [("", 0, -15), ("tree", 4.5f, 6.5f), ("north", 3, 58), ("east", 58, -3), ("south", 3, -60), ("west", -58, -3), ("rim", 42, -44), ("field", -24, 26)];

    protected override void Build() => ArenaScene.Build();

    protected override void Play()
    {
        var player = World.FindTagged("Player")!;
        var offset = Camera.Main!.Position - player.Position;
        foreach (var (label, x, z) in places)
        {
            player.Position = new(x, 1, z);
            Camera.Main.Position = player.Position + offset;
            Step(0.3f);
            Take(label);
        }
    }
}
