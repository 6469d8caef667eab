namespace Tests;

public class BowTests : AttackPlay
{
    readonly BowArrowAttack bow = Make();

    static BowArrowAttack Make()
    {
        (Balance.bowBaseDamage, Balance.bowCooldown) = (10, 2.5f);
        (Balance.bowArrowDelayMax, Balance.bowArrowDelayMin) = (1, 0.5f);
        return new();
    }

    public BowTests()
    {
        World.Add(new PoolManager());
        Balance.baseKnockbackSpeed = 0;
    }

    static int Flying => World.All<ArrowProjectile>().Count;

    [Theory]
    [InlineData(1, 1, 1, "Lv1 | 10 DMG x1 | 2.5s | R3.0 Blast")]
    [InlineData(3, 3, 0.8889f, "Lv3 | 16 DMG x3 | 2.2s | R3.6 Blast")]
    [InlineData(5, 5, 0.7778f, "Lv5 | 21 DMG x5 | 1.9s | R4.2 Blast")]
    [InlineData(10, 5, 0.5f, "Lv10 | 35 DMG x5 | 1.3s | R5.7 Blast")]
    public void Its_volleys_grow(int level, int arrows, float pause, string text)
    {
        bow.level = level;
        Assert.Equal((arrows, text), (bow.GetArrowCount(), bow.GetStatsText()));
        Assert.Equal(pause, bow.GetArrowDelay(), 0.001f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.2f, 0.8f)]
    public void An_arrow_breaks_what_is_in_its_way_and_sticks_in_the_first_enemy_however_small(float scale, float aside)
    {
        var box = DestructibleObject.SpawnAt(new(3, 0, 0));
        var (first, second) = (Spawn<Sitter>(8, 0, scale: scale), Put(14, 0));
        Equip(bow);
        Step();
        first.Position += Vector3.UnitZ * aside;        // it walks on
        Step(seconds: 0.3f);
        Assert.False(box.IsAlive);
        Assert.Equal((1, 0, 10f, 1), (first.Hits, second.Hits, first.Lost, Flying));
    }

    [Fact]
    public void It_burns_there_bursts_and_throws_all_around_back()
    {
        var stats = Stats();
        var (struck, beside, far) = (Put(8, 0), Put(8, 2.5f), Put(8, 7));
        Equip(bow);
        float damage = bow.GetDamage();
        Step(seconds: 0.5f);
        struck.Position += Vector3.UnitX;
        Step(seconds: 0.4f);
        Assert.Equal((1, true), (Flying, World.All<ArrowProjectile>().Single().Position.X > 7));
        Assert.Equal(0, stats.GetStatXPPercent((int)StatType.DEX));
        Step(seconds: 0.8f);
        Assert.Equal(damage * (1 + 4 * 0.25f + 0.5f), struck.Lost, 0.01f);
        Assert.Equal(damage / 2, beside.Lost, 0.01f);
        Assert.Equal((0, 0), (far.Hits, Flying));
        Assert.InRange(beside.Position.Z, 4, 6);
        Assert.True(stats.GetStatXPPercent((int)StatType.DEX) > 0);
    }

    [Fact]
    public void It_bursts_at_once_when_its_enemy_vanishes()
    {
        var (struck, beside) = (Put(8, 0), Put(8, 2.5f));
        Equip(bow);
        Step(seconds: 0.4f);
        Assert.Equal(0, beside.Hits);
        struck.Object.Destroy();
        Step();
        Assert.Equal(1, beside.Hits);
    }

    [Fact]
    public void Each_arrow_seeks_the_nearest_on_the_screen_and_the_last_found_ends_the_volley()
    {
        World.Add(new SceneObject("Camera", new Camera()) { Position = new(0, 16, -10), LocalRotation = Maths.Euler(56, 0, 0) });
        var (seen, unseen) = (Put(5, 0), Put(0, -12));
        Equip(bow).level = 2;
        Step(seconds: 0.3f);
        Assert.Equal((1, 0), (seen.Hits, unseen.Hits));
        seen.Position = new(0, 1, 6);
        Step(seconds: 2);
        Assert.Equal(2 * 2.5f * bow.GetDamage(), seen.Lost, 0.1f);
        Assert.Equal(0, unseen.Hits);
        seen.Object.Destroy();
        Step(seconds: 4);
        Assert.Equal((0, 0), (unseen.Hits, Flying));
    }

    [Fact]
    public void By_hand_all_fly_one_way_and_none_after_the_bow_is_gone()
    {
        var stray = Put(0, 6);
        Equip(bow).level = 5;
        bow.ExecuteDirectional(Vector3.UnitX);
        Step(seconds: 1.7f);
        Assert.Equal((3, 0), (Flying, stray.Hits));
        bow.Destroy();
        Step(seconds: 1);
        Assert.Equal(3, Flying);
        Step(seconds: 2.6f);
        Assert.Equal(0, Flying);
    }
}
