namespace Tests;

public class DeathTests : Play
{
    static readonly Material skin = new(Surface.Solid) { Color = new(0.2, 0.4, 0.6) };

    static SceneObject Body(out MeshRenderer eyes, out MeshRenderer body)
    {
        (eyes, body) = (new MeshRenderer(Shapes.Sphere, skin), new MeshRenderer(Shapes.Sphere, skin));
        return World.Add(new SceneObject("Slime", new SphereCollider(),
            new SceneObject("Eyes", eyes), new SceneObject("SlimeBody", body)) { LocalScale = new(2) });
    }

    [Fact]
    public void A_dying_body_flashes_bursts_and_shrinks_even_in_a_pause()
    {
        World.Add(new PoolManager());
        var slime = Body(out var eyes, out var body);
        bool isOver = false;
        Time.Scale = 0;
        DeathEffectUtil.Play(slime, () => isOver = true, new(1, 0, 0));
        Assert.Equal(Color.White, body.Own.Color);

        Step(seconds: 0.11f);
        Assert.Equal(new(1, 0.5f, 0.5f), body.Own.Color!.Value);
        Assert.False(eyes.Enabled);
        Assert.Equal(22, World.All<DeathShard>().Count);
        foreach (var shard in World.All<DeathShard>())
            Assert.True(shard.startColor is { R: 1, G: >= 0.1f and <= 0.4f, B: >= -0.1f and <= 0.1f });

        Step(seconds: 0.06f + 0.225f);
        Assert.Equal(2 * 1.4f * 0.75f, slime.Scale.X, 0.15f);
        Assert.Equal(2 * 0.4f * 0.9375f, slime.Scale.Y, 0.05f);
        Assert.False(isOver);
        Step(seconds: 0.6f);
        Assert.True(isOver);
        Assert.Equal((new Vector3(2), true, null), (slime.Scale, eyes.Enabled, body.Own.Color));         // as its pool wants it
    }

    [Fact]
    public void What_is_not_there_is_dead_at_once()
    {
        int over = 0;
        DeathEffectUtil.Play(null, () => over++);
        DeathEffectUtil.Play(World.Add(new SceneObject("Bare")), () => over++);
        Assert.Equal(2, over);
    }

    // ---- health bars ----

    static Image Part(SceneObject boss, string name) => (Image)boss[name];

    [Fact]
    public void A_health_bar_drains_and_the_lost_part_follows()
    {
        var boss = World.Add(new SceneObject("Boss"));
        var bar = WorldSpaceHealthBar.Attach(boss, 3, 4, 0.4f)!;
        bar.SetHealth(50, 200);
        Step(seconds: 0.25f);
        Assert.Equal(0.25f, Part(boss, "Fill").Fill, 0.01f);
        Assert.Equal(0.625f, Part(boss, "Ghost").Fill, 0.01f);
        Assert.True(Part(boss, "Fill").Color is { R: > 0.8f, G: < 0.6f });
        Step(seconds: 0.26f);
        Assert.Equal(0.25f, Part(boss, "Ghost").Fill, 0.01f);
        bar.SetHealth(10, 0);
        Step(seconds: 0.2f);
        Assert.Equal(0, Part(boss, "Fill").Fill);
    }

    [Fact]
    public void A_health_bar_leaps_when_hit_and_may_have_one_colour()
    {
        var boss = World.Add(new SceneObject("Boss"));
        var bar = WorldSpaceHealthBar.Attach(boss, 3, 4, 0.4f)!;
        bar.SetSolidColor(new(1, 0, 0));
        bar.Flash();
        Step(seconds: 0.14f);
        Assert.Equal(0.0122f, bar.Object.LocalScale.X, 0.0002f);
        Assert.Equal(0.75f, Part(boss, "Fill").Color.G, 0.02f);
        Step(seconds: 0.2f);
        Assert.Equal((0.01f, new Color(1, 0, 0)), (bar.Object.LocalScale.X, Part(boss, "Fill").Color));
    }
}
