namespace Tests;

public class GroundTests : Play
{
    static readonly Material turf = new(Surface.Grass);

    static Frame Draw()
    {
        var frame = new Frame();
        (Camera.Main ?? World.Add(new Camera())).Fill(frame);
        return frame;
    }

    static Terrain Ground(float width, int cells, Vector3 corner, params (int Row, int Column, byte Count)[] sown)
    {
        var density = new byte[cells, cells];
        foreach (var (row, column, count) in sown) density[row, column] = count;
        var terrain = new Terrain(width, new GroundDetail(Shapes.Quad, turf, density), new GroundDetail(null, null, density));
        World.Add(new SceneObject("Ground", terrain) { Position = corner });
        return terrain;
    }

    [Fact]
    public void Each_tuft_always_grows_at_the_same_place()
    {
        var terrain = Ground(20, 10, new(100, 3, 200), (0, 0, 3));
        var grass = World.Add(new GrassFieldRenderer());
        var tufts = grass.Place(terrain, 0).ToArray();
        Assert.Equal(3, tufts.Length);
        Assert.Equal(new(100 + 2 * 0.809f, 3, 200 + 2 * 0.785f), tufts[0].Position, Near);
        Assert.Equal(48.9f, tufts[0].Yaw, 0.05f);
        Assert.Equal(1.357f, tufts[0].Scale, 0.001f);
        Assert.Equal(3, tufts.DistinctBy(tuft => tuft.Position).Count());

        static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.003f;
    }

    [Fact]
    public void Markers_stand_on_clear_ground()
    {
        World.Add(new TreeHealth());
        var everywhere = from row in Enumerable.Range(0, 60) from column in Enumerable.Range(0, 60) select (row, column, (byte)1);
        var terrain = Ground(60, 60, new(-30, 0, -50), [.. everywhere]);
        var tufts = World.Add(new GrassFieldRenderer()).Place(terrain, 0).ToArray();
        foreach (var marker in (Vector3[])[new(-6, 0, -22), new(2, 0, -22)])
            Assert.InRange(tufts.Min(tuft => Vector3.Distance(tuft.Position, marker)), 3.5f, 4.2f);
        Assert.InRange(tufts.Length, 3600 - 90, 3600 - 60);
    }

    [Fact]
    public void Grass_is_drawn_up_to_its_distance()
    {
        Ground(200, 10, default, (0, 0, 1), (0, 3, 2), (0, 4, 1));           // squares around x = 10, 70, 90
        World.Add(new GrassFieldRenderer());
        World.Add(new Camera()).Position = new(10, 30, 10);
        Step();
        Assert.Equal([10, 70], Draw().Standing.Select(batch => batch.Instances[0].Position.X));
    }

    [Theory]
    [InlineData(0.1f, 1.6f, 0.85f, 0.4f)]
    [InlineData(3, 48f, 0.85f, 1)]
    [InlineData(4.6f, 73.6f, 0.1577f, 1)]
    [InlineData(5.6f, 88f, 0, 0)]
    public void A_ripple_runs_out_while_the_wind_holds_still(float seconds, float radius, float strength, float calm)
    {
        GrassRipple.Emit(new(5, 0, 5));
        Time.Scale = 0;
        Step(seconds);
        Assert.Equal(radius, Wind.RippleRadius, 0.3f);
        Assert.Equal(strength, Wind.RippleStrength, 0.01f);
        Assert.Equal(calm, Wind.Calm, 0.01f);
    }

    [Fact]
    public void A_second_ripple_takes_the_place_of_the_first()
    {
        GrassRipple.Emit(default);
        Step(seconds: 2);
        GrassRipple.Emit(new(9, 0, 0));
        Step();
        Assert.Equal((new(9, 0, 0), 0.85f), (Wind.RippleCenter, Wind.RippleStrength));
        Assert.InRange(Wind.RippleRadius, 0, 0.3f);
        Assert.Single(World.All<GrassRipple>());
    }

    sealed class Enemy : BaseEnemyAI
    {
        public void Kill() => CurrentState = EnemyState.Dead;
    }

    [Fact]
    public void A_crowd_casts_its_shade_in_one_draw()
    {
        for (int i = 0; i < 1500; i++) World.Add(new Enemy());
        World.Add(new Enemy()).Kill();
        World.Add(new WaveSpawnPortal());
        var player = Player(3, 4);
        BlobShadowRenderer.Register(player, 0);
        BlobShadowRenderer.Register(player, 2);

        var shades = Draw().Batches.Single();
        Assert.Equal(1501, shades.Count);
        Assert.Equal(2 * 0.5f * Balance.blobShadowRadiusMultiplier, shades.Instances[^1].Size, 0.001f);
        Assert.Equal(new(3, 0.05f, 4), shades.Instances[^1].Position);

        player.Destroy();
        Assert.Equal(1500, Draw().Batches.Single().Count);
    }
}
