namespace Game;

/// <summary>The place of every run: the meadow around the Great Tree, its light, and the Guardian who defends it.</summary>
public static class ArenaScene
{
    static readonly Vector3 start = new(0, 1, -15), cameraOffset = new(0, 15, -10);

    /// <summary>Adds it to the world. What never changes is built once, while the game goes on; the first picture waits for it.</summary>
    public static void Build()
    {
        foreach (var part in (ReadOnlySpan<Lazy<Batch[]>>)[Meadow.Ground, Scenery.All]) Task.Run(() => part.Value);
        World.Add(new SceneObject("Ground", Meadow.MakeTerrain(), new StandingRenderer(Meadow.Ground), new StandingRenderer(Scenery.All), new GrassFieldRenderer()) { Position = Meadow.Corner });
        World.Add(GreatTree.Make());
        World.Add(new Air());
        var player = World.Add(MakePlayer());
        World.Add(new SceneObject("Camera", new Camera { FocusRadius = 15 }, new Gaze(player)) { Position = start + cameraOffset, LocalRotation = Maths.Euler(56, 0, 0) });
    }

    static SceneObject MakePlayer()
    {
        var model = GuardianModel.Make();
        model.LocalPosition = -Vector3.UnitY;           // his pivot is a metre up
        return new("Player", new CapsuleCollider(), model, new SceneObject("DirectionArrow", new MeshRenderer(Forms.Ring, Forms.White)) { LocalPosition = new(0, -0.94f, 0), LocalScale = new(1.24f) })
        {
            Tag = "Player", Position = start,
        };
    }
}
