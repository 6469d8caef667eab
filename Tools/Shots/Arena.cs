namespace Tools;

/// <summary>The real scene, from the game's camera: where a run starts, behind the tree, and at each landmark.</summary>
sealed class Arena : Shot
{
    static readonly (string Label, float X, float Z)[] places =
    [
        ("", 0, -15), ("tree", 4.5f, 6.5f), ("north", 3, 58), ("east", 58, -3), ("south", 3, -60), ("west", -58, -3),
        ("rim", 42, -44), ("field", -24, 26), ("ring", 27, -24),
    ];

    protected override void Build()
    {
        ArenaScene.Build();
        foreach (var (x, z) in new[] { (-6, -18), (0, -18), (6, -18), (-4, -22), (2, -22), (8, -22) }) DestructibleObject.SpawnAt(new(x, 0, z));
    }

    protected override void Play()
    {
        foreach (var (label, x, z) in places)
        {
            PlayerController3D.Instance!.Position = new(x, 1, z);
            Step();
            IsometricCameraFollow.Instance!.JumpToTarget();
            Step(0.3f);
            Take(label);
        }
    }
}
