namespace Tests;

public class LineTests : Play
{
    static readonly Material light = new(Surface.Glow) { Blend = Blend.Add, TwoSided = true };

    static readonly Frame frame = new();

    /// <summary>Seen from above.</summary>
    static Mesh Drawn()
    {
        var above = new SceneObject("Camera", new Camera()) { Position = new(0, 50, 0), LocalRotation = Maths.Euler(90, 0, 0) };
        var camera = Camera.Main ?? World.Add(above).Get<Camera>()!;
        camera.Fill(frame);
        return frame.Batches.Single().Mesh;
    }

    static float Width(Mesh mesh, int row) => Vector3.Distance(mesh.Vertices[row * 2].Position, mesh.Vertices[row * 2 + 1].Position);

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 3.5f)]        // and half its width at each end
    public void A_line_is_as_wide_as_its_points_and_may_have_round_ends(bool isRound, float reach)
    {
        var line = World.Add(new LineRenderer(light) { HasRoundCaps = isRound, Width = 0.5f, TileLength = 2 });
        line.Set(new(new(-3, 0, 0), 2, Color.White), new(new(3, 0, 0), 2, new(1, 0, 0)));
        var mesh = Drawn();
        var corners = mesh.Vertices.AsSpan(0, mesh.VertexCount).ToArray();
        float middle = frame.Batches[0].Instances[0].Position.X;
        Assert.Equal(-reach, corners.Min(corner => corner.Position.X) + middle, 0.01f);
        Assert.Equal(reach, corners.Max(corner => corner.Position.X) + middle, 0.01f);
        Assert.Equal(1, corners.Max(corner => corner.Position.Z) - corners.Min(corner => corner.Position.Z), 0.01f);
        Assert.Equal(6 / 2f, corners.Max(corner => corner.Uv.Y), 0.01f);
    }

    [Fact]
    public void A_trail_follows_thins_out_and_ends()
    {
        var trail = World.Add(new TrailRenderer(light) { Seconds = 0.5f, StartWidth = 1, EndWidth = 0 });
        for (int i = 0; i < 60; i++)
        {
            trail.Position += new Vector3(0.2f, 0, 0);
            Step();
        }
        var mesh = Drawn();
        int last = mesh.VertexCount / 2 - 1;
        var (tail, head) = (mesh.Vertices[0].Position, mesh.Vertices[last * 2].Position);
        Assert.Equal(0.5f * 60 * 0.2f, head.X - tail.X, 0.25f);
        Assert.InRange(Width(mesh, 0), 0, 0.05f);
        Assert.Equal(1, Width(mesh, last), 0.05f);

        trail.IsEmitting = false;
        Step(seconds: 0.25f);
        Assert.InRange(Width(Drawn(), 0), 0, 0.05f);
        Step(seconds: 0.3f);
        Camera.Main!.Fill(frame);
        Assert.Empty(frame.Batches);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_streak_joins_two_flights(bool isPooled)
    {
        var trail = World.Add(new TrailRenderer(light));
        Step();
        trail.Position = new(1, 0, 0);
        Step();
        if (isPooled) trail.Object.Active = false; else trail.IsEmitting = false;
        trail.Position = new(40, 0, 0);
        if (isPooled) trail.Object.Active = true; else trail.IsEmitting = true;
        Step();
        trail.Position = new(41, 0, 0);
        Step();
        var mesh = Drawn();
        Assert.InRange(mesh.Vertices.AsSpan(0, mesh.VertexCount).ToArray().Max(corner => corner.Position.Length()), 0.9f, 2);
    }

    [Fact]
    public void Lines_of_one_material_are_one_batch_and_allocate_nothing()
    {
        for (int i = 0; i < 20; i++)
        {
            World.Add(new TrailRenderer(light));
            World.Add(new LineRenderer(light)).Set(new(default, 1, Color.White), new(new(i, 0, 1), 1, Color.White));
        }
        Drawn();
        var (trails, camera) = (World.All<TrailRenderer>(), Camera.Main!);
        Assert.Equal(0, GarbageOf(() =>
        {
            foreach (var trail in trails) trail.Position += new Vector3(0, 0, 0.3f);
            Step();
            camera.Fill(frame);
        }, frames: 150));
        Assert.Single(frame.Batches);
    }
}
