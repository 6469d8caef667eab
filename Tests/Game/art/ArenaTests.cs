namespace Tests;

/// <summary>What the rules of the fight expect of the place and its people.</summary>
public class ArenaTests : Play
{
    const float FIGHT = 55;             // metres around the tree in which nothing may stand in the way or in the picture
    const float KNEE = 1.1f;            // what is lower hides nobody

    readonly Frame frame = new();

    public ArenaTests()
    {
        World.LoadScene(ArenaScene.Build);
        Step(seconds: 0.05f);
    }

    Frame Look()
    {
        Camera.Main!.Fill(frame);
        return frame;
    }

    [Fact]
    public void Another_run_finds_the_same_scene_once()
    {
        int objects = World.Root.GetAll<SceneObject>().Count;
        var ground = World.Find<Terrain>()!.Details;
        World.ReloadScene();
        Step(seconds: 0.05f);
        Assert.Equal(objects, World.Root.GetAll<SceneObject>().Count);
        Assert.Same(ground[0], World.Find<Terrain>()!.Details[0]);         // what never changes is not built again
    }

    [Fact]
    public void The_Guardian_stands_south_of_the_tree_as_the_fight_knows_him()
    {
        var player = World.FindTagged("Player")!;
        Assert.Equal(("Player", new Vector3(0, 1, -15)), (player.Name, player.Position));
        Assert.Equal((0.5f, 2), (player.Get<CapsuleCollider>()!.Radius, player.Get<CapsuleCollider>()!.Height));
        Assert.IsType<GuardianModel>(player.GetAll<Renderer>()[0]);             // hits tint the first
        Assert.Equal(0, player.GetInChildren<GuardianModel>()!.Position.Y, 0.001f);
        var (camera, view) = (Camera.Main!, Camera.Main!.View);
        Assert.Equal((60, player.Position + new Vector3(0, 15, -10)), (camera.FieldOfView, camera.Position));
        Assert.Equal(-MathF.Sin(float.DegreesToRadians(56)), view.Forward.Y, 0.001f);
    }

    [Fact]
    public void The_bark_is_closed_and_where_it_is_seen()
    {
        var bark = TreeHealth.Instance!.BarkCollider;
        var seen = Look().Batches.First(batch => batch.Material.OpensWithin == 15).Mesh;
        var wood = World.Add(new MeshCollider([.. seen.Vertices.Select(vertex => vertex.Position)], seen.Indices));
        for (int degrees = 0; degrees < 360; degrees += 3)
            foreach (float height in new[] { 0.5f, 1, 1.3f, 1.8f, 2.3f })
            {
                var way = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, degrees, 0));
                Assert.True(bark.Raycast(way * 20 + Vector3.UnitY * height, -way, 20, out float distance), $"a gap at {degrees}°, {height} m up");
                if (height < 1.2f) continue;                                    // roots lie before it
                wood.Raycast(way * 20 + Vector3.UnitY * height, -way, 20, out float visible);
                Assert.Equal(visible, distance, 0.2f);
            }
    }

    [Fact]
    public void Nothing_hides_the_fight_or_stands_in_its_way()
    {
        var found = new Collider[64];
        int count = Physics.Overlap(new(default, Quaternion.Identity, default, FIGHT), found);
        Assert.All(found.Take(count).Where(collider => !collider.IsTrigger),
            collider => Assert.True(collider == TreeHealth.Instance!.BarkCollider || collider.Object.Tag == "Player", collider.Object.Name));

        var crown = World.Find("Crown")!.Get<StandingRenderer>()!;
        crown.Enabled = false;
        foreach (var batch in Look().Standing)
            foreach (var instance in batch.Instances)
                foreach (var vertex in batch.Mesh.Vertices.AsSpan(0, batch.Mesh.VertexCount))
                {
                    var at = Vector3.Transform(vertex.Position, instance.World);
                    if (at.Y > KNEE) Assert.True(new Vector2(at.X, at.Z).Length() > FIGHT, $"{batch.Material.Surface} at {at}");
                }
    }

    [Fact]
    public void Tints_colour_the_wood_alone_and_bark_brown_leaves_it_as_it_is()
    {
        var tree = TreeHealth.Instance!;
        tree.Get<Renderer>()!.Own = default;
        var natural = Wood();
        MaterialHelper.SetBaseColor(tree.Get<Renderer>(), new(0.45, 0.28, 0.15));
        Assert.Equal(natural, Wood());
        MaterialHelper.SetBaseColor(tree.Get<Renderer>(), new(1, 0, 0));
        var hurt = Wood();
        Assert.True(hurt.R > natural.R && hurt.G == 0);
        Assert.All(frame.Standing.Where(batch => batch.Material.Surface == Surface.Leaves), batch => Assert.Equal(Color.White, batch.Instances[0].Color));

        Color Wood() => Look().Batches.First(batch => batch.Material.OpensWithin == 15).Instances[0].Color;
    }
}
