namespace Tests;

public class DestructibleObjectTests : Play
{
    static DestructibleObject Crate() => DestructibleObject.SpawnAt(new(5, 0, 5));

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.51f, false)]
    [InlineData(-3, true)]
    public void Only_a_blow_that_counts_breaks_it(float damage, bool holds)
    {
        IDamageable crate = Crate();
        crate.TakeDamage(damage);
        Assert.Equal(holds, crate.IsAlive);
    }

    [Fact]
    public void It_bursts_once_and_leaves_an_orb_and_cores()
    {
        var crate = Crate();
        crate.TakeDamage(5);
        crate.TakeDamage(5);
        Step();
        Assert.Null(World.Find("DestructibleObject"));
        Assert.Equal(8, Assert.Single(World.All<XPOrb>()).GetXPValue());
        Assert.InRange(MonsterCore.TotalActiveGroundValue, 1, 3 + 15);
        Assert.InRange(World.All<BoxFragment>().Count, 6, 9);
        Step(seconds: 2.1f);
        Assert.Equal(0, World.All<BoxFragment>().Count);
    }

    [Fact]
    public void The_tutorials_crate_holds_a_potion_and_nothing_else()
    {
        var crate = Crate();
        crate.MakeTutorialPotionBox();
        crate.TakeDamage(1);
        Assert.Equal((1, 0, 0), (World.All<PotionPickup>().Count, World.All<XPOrb>().Count, World.All<MonsterCore>().Count));
    }

    [Fact]
    public void Chance_decides_about_the_rest()
    {
        const int CRATES = 400;
        for (int i = 0; i < CRATES; i++) Crate().TakeDamage(1);
        Assert.InRange(World.All<PotionPickup>().Count / (float)CRATES, 0.08f, 0.22f);
        Assert.InRange(World.All<MonsterCore>().Count / (float)CRATES - 1, 0.17f, 0.33f);
    }
}
