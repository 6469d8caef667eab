namespace Tests;

public class LightBeamTests : AttackPlay
{
    readonly LightBeamAttack light = new();

    static int BeamsShown => World.All<SceneObject>().Count(at => at.Name.StartsWith("LightBeam") && at.IsLive);

    void Shine(int level = 1, float seconds = 0)
    {
        Balance.lightBeamCooldown = 100;
        Equip(light, slot: 1).level = level;
        Step();
        Step(seconds);
    }

    [Theory]
    [InlineData(1,  8.6f,   1,     0.25f,  0.25f, 1,     2,   0,    "Lv1 | 7 Total DMG | 1.0s Beam")]
    [InlineData(3,  9.467f, 1.3f,  0.2f,   0.33f, 1.12f, 4,   0.5f, "Lv3 | 14 Total DMG | 1.3s Beam + 5 Crush")]
    [InlineData(8, 11.633f, 2.05f, 0.133f, 0.53f, 1.42f, 999, 1.5f, "Lv8 | 42 Total DMG | 2.1s Beam + 31 Crush")]
    [InlineData(10, 12.5f,  2.35f, 0.118f, 0.61f, 1.54f, 999, 1.9f, "Lv10 | 58 Total DMG | 2.3s Beam + 47 Crush")]
    public void It_grows_with_its_level(int level, float range, float seconds, float tick, float width, float radius, int targets, float crush, string text)
    {
        light.level = level;
        Assert.Equal((range, seconds), (Tidy(light.GetRange()), Tidy(light.GetBeamDuration())));
        Assert.Equal((width, radius), (Tidy(light.GetBeamWidth()), Tidy(light.GetHitRadius())));
        Assert.Equal((tick, crush), (Tidy(light.GetTickDamage() / light.GetDamage()), Tidy(light.GetCrushDamage() / light.GetDamage())));
        Assert.Equal((targets, text), (light.GetMaxTargets(), light.GetStatsText()));

        static float Tidy(float value) => MathF.Round(value, 3);
    }

    [Fact]
    public void It_burns_the_nearest_along_it_and_breaks_what_stands_between()
    {
        Sitter[] row = [Put(3, 0), Put(5, 0.5f), Put(7, 0)];
        var (beside, behind) = (Put(5, 6), Put(-5, 0));
        var box = DestructibleObject.SpawnAt(new(4, 0, 0));
        row[0].Object.Add(new BoxCollider());
        Shine(seconds: 1.5f);
        Assert.Equal((4, 4, 0, 0, 0), (row[0].Hits, row[1].Hits, row[2].Hits, beside.Hits, behind.Hits));
        Assert.Equal(light.GetDamage(), row[0].Lost, 0.01f);
        Assert.False(box.IsAlive);
        Assert.Equal(0, BeamsShown);
    }

    [Fact]
    public void It_ends_with_a_heavier_blow()
    {
        var enemy = Put(4, 0);
        Shine(level: 3, seconds: 2);
        Assert.Equal(7, enemy.Hits);
        Assert.Equal(6 * light.GetTickDamage() + light.GetCrushDamage(), enemy.Lost, 0.01f);
    }

    [Fact]
    public void It_follows_its_target_and_turns_to_the_next_when_that_dies()
    {
        var (first, second) = (Put(4, 0), Put(0, 6));
        Shine(seconds: 0.5f);
        Assert.Equal((1, 0), (first.Hits, second.Hits));
        first.Position = new(-4, 1, 0);
        Step(seconds: 0.25f);
        Assert.Equal((2, 0), (first.Hits, second.Hits));
        first.TakeDamage(100_000);
        Step(seconds: 0.5f);
        Assert.InRange(second.Hits, 1, 2);
    }

    [Fact]
    public void It_reaches_those_who_are_low_and_never_starts_twice()
    {
        var small = Spawn<Sitter>(4, 0, scale: 0.3f);
        Balance.lightBeamCooldown = 0.2f;
        Equip(light, slot: 1);
        Step(seconds: 0.6f);
        Assert.False(light.CanFire());
        light.Execute();
        Assert.Equal((1, 1), (small.Hits, World.All<SceneObject>().Count(at => at.Name == "LightBeam")));
    }

    [Fact]
    public void Whenever_it_is_taken_away_nothing_of_it_stays()
    {
        var enemy = Put(5, 0);
        for (int frames = 1; frames < 140; frames += 13)
        {
            var beam = Equip(new LightBeamAttack { level = 3 }, slot: 1);
            Step(frames / 60f);
            beam.Destroy();
            Step();
            int hits = enemy.Hits;
            Step(seconds: 0.4f);
            Assert.Equal((hits, 0), (enemy.Hits, BeamsShown));
        }
    }

    [Fact]
    public void A_sweep_between_runs_ends_it()
    {
        var enemy = Put(5, 0);
        Shine(seconds: 0.5f);
        World.All<SceneObject>().Single(at => at.Name == "LightBeam").Destroy();
        Step(seconds: 1);
        Assert.Equal((1, 0), (enemy.Hits, BeamsShown));
    }

    [Fact]
    public void It_makes_no_garbage_between_its_blows()
    {
        for (int i = 0; i < 8; i++) Put(2 + i, 0);
        Shine(seconds: 0.7f);
        Assert.Equal(0, GarbageOf(() => World.Step(1 / 1000f)));
    }
}
