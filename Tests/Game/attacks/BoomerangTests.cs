namespace Tests;

public class BoomerangTests : AttackPlay
{
    readonly BoomerangAttack weapon = Make();

    static BoomerangAttack Make()
    {
        (Balance.boomerangBaseDamage, Balance.boomerangTickInterval, Balance.boomerangMinCooldown) = (6, 0.2f, 1);
        return new();
    }

    public BoomerangTests()
    {
        World.Add(new PoolManager());
        World.Add(new HitJuice());
    }

    static BoomerangDisk[] Out => [.. World.All<BoomerangDisk>()];

    [Theory]
    [InlineData(1, 0.85f, 1.5f, 200, 0.2f, "Lv1 | 6 DMG | 4.0s CD | 0.8s Spin | Physical")]
    [InlineData(4, 1.09f, 1.8f, 560, 0.155f, "Lv4 | 11 DMG | 3.1s CD | 1.2s Spin | Physical")]
    [InlineData(10, 1.57f, 2.4f, 1280, 0.065f, "Lv10 | 21 DMG | 1.3s CD | 2.2s Spin | Physical")]
    public void It_grows(int level, float size, float grown, float spin, float tick, string text)
    {
        weapon.level = level;
        Assert.Equal(text, weapon.GetStatsText());
        Assert.Equal(size, weapon.GetBaseScale(), 0.001f);
        Assert.Equal(grown, weapon.GetGrowMultiplier(), 0.001f);
        Assert.Equal(spin, weapon.GetSpinSpeed(), 0.001f);
        Assert.Equal(tick, weapon.GetTickInterval(), 0.001f);
    }

    [Fact]
    public void It_follows_its_enemy_shreds_him_in_place_and_comes_back()
    {
        var stats = Stats();
        var enemy = Put(8, 0);
        enemy.Object.Add(new BoxCollider());            // counts once all the same
        Equip(weapon);
        Step(seconds: 0.2f);
        enemy.Position = new(7, 1, 3);
        Step(seconds: 0.4f);
        Assert.InRange(Vector3.Distance(Out[0].Position, enemy.Position with { Y = 0.3f }), 0, 1);
        Step(seconds: 0.6f);
        Assert.InRange(enemy.Hits, 4, 5);
        Assert.Equal(enemy.Hits * 6f, enemy.Lost);
        Assert.Equal(0, stats.GetStatXPPercent((int)StatType.DEX));
        Step(seconds: 1);
        Assert.Empty(Out);
        Assert.True(stats.GetStatXPPercent((int)StatType.DEX) > 0);
    }

    [Fact]
    public void It_shreds_a_wide_circle_and_another_flies_meanwhile()
    {
        var (near, rim, beyond) = (Put(6, 0), Put(6, 3), Put(6, 5));
        Equip(weapon).level = 10;
        Step(seconds: 1.2f);
        Assert.True(near.Hits > 8 && rim.Hits > 4);
        Assert.Equal(0, beyond.Hits);
        Step(seconds: 0.5f);
        Assert.Equal(2, Out.Length);
    }

    [Fact]
    public void Without_an_enemy_it_flies_ahead_and_teaches_nothing()
    {
        var stats = Stats();
        Equip(weapon);
        player.Rotation = Maths.Look(Vector3.UnitX);
        weapon.ExecuteDirectional(Vector3.UnitZ);
        Step(seconds: 0.9f);
        Assert.InRange(Out[0].Position.X, 11, 13);
        Step(seconds: 1.6f);
        Assert.Empty(Out);
        Assert.Equal(0, stats.GetStatXPPercent((int)StatType.DEX));
    }

    [Fact]
    public void It_vanishes_with_the_weapon_wherever_it_is()
    {
        var enemy = Put(8, 0);
        for (int frames = 1; frames < 96; frames += 8)
        {
            var swapped = Equip(new BoomerangAttack());
            Step(frames / 60f);
            Assert.Single(Out);
            swapped.Destroy();
            Step();
            int hits = enemy.Hits;
            Step(seconds: 0.3f);
            Assert.Equal((0, hits), (Out.Length, enemy.Hits));
        }
    }

    [Fact]
    public void While_it_spins_it_makes_no_garbage()
    {
        var enemy = Put(8, 0);
        Equip(weapon);
        Step(seconds: 4.6f);                            // the second spins in place
        Assert.Single(Out);
        enemy.Object.Destroy();
        Step();
        Assert.Equal(0, GarbageOf(() => Step()));
        Assert.Single(Out);
    }
}
