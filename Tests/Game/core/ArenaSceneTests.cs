namespace Tests;

public class ArenaSceneTests : Play
{
    readonly PlayerController3D player;

    public ArenaSceneTests()
    {
        ArenaScene.Build();
        if (GameInputManager.Instance == null) World.Add(new GameInputManager());
        player = PlayerController3D.Instance!;
        player.Get<PlayerStats>()!.RestoreFromSaveData(0, 0, 125, 0, 0, 0, 0, 0, 0, unspent: 0);
        Step();
    }

    static Vector3 Around(float degrees) => Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, degrees, 0));

    static void Push(Vector3 way) => Input.LeftStick = new(way.X, way.Z);

    [Fact]
    public void From_whatever_side_he_runs_at_the_bark_he_never_gets_inside_and_comes_to_rest()
    {
        var bark = TreeHealth.Instance!.BarkCollider;
        for (int side = 0; side < 360; side += 15)
        {
            player.Position = Around(side) * 7 + Vector3.UnitY;
            Push(-Around(side));
            for (int frame = 0; frame < 90; frame++)
            {
                Step();
                Assert.True(bark.PushOut(player.Get<CapsuleCollider>()!.Shape).Length() < 0.005f, $"inside, coming from {side}°");
            }
            var rest = player.Position;
            Step(seconds: 0.2f);
            Assert.True(Vector3.Distance(rest, player.Position) < 0.005f, $"trembles, coming from {side}°");
        }
    }

    [Fact]
    public void He_slides_around_the_bark_without_sticking_or_trembling()
    {
        player.Position = new(-1, 1, -9);
        Push(new(-0.3f, 0, 0.95f));
        var (last, lastWay) = (player.Position, Vector3.Zero);
        int turns = 0;
        for (int frame = 0; frame < 180; frame++)
        {
            Step();
            var way = player.Position - last;
            if (Vector3.Dot(way, lastWay) < 0) turns++;
            (last, lastWay) = (player.Position, way);
        }
        Assert.Equal(0, turns);
        Assert.True(player.Position.Z > 6);
    }

    [Fact]
    public void His_body_starts_and_stops_softly_over_its_exact_place()
    {
        var body = player.GetInChildren<GuardianModel>()!;
        Push(-Vector3.UnitZ);
        float farthest = 0;
        for (int frame = 0; frame < 60; frame++) Watch();
        Assert.InRange(farthest, 0.05f, 0.3f);
        Assert.Equal(0, Away(), 0.001f);

        Push(default);
        (farthest, var place) = (0, player.Position);
        for (int frame = 0; frame < 60; frame++) Watch();
        Assert.InRange(farthest, 0.05f, 0.3f);
        Assert.Equal(0, Away(), 0.001f);
        Assert.Equal(place, player.Position);

        float Away() => Vector3.Distance(body.Position, player.Position - Vector3.UnitY);

        void Watch()
        {
            Step();
            farthest = MathF.Max(farthest, Away());
        }
    }
}
