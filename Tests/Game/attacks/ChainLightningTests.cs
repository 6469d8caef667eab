namespace Tests;

public class ChainLightningTests : AttackPlay
{
    readonly LightningChainAttack lightning = new();

    static int BoltsShown => World.All<LightningBolt>().Count;

    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 4)]
    [InlineData(10, 6)]
    public void It_leaps_from_one_to_the_next_and_weakens(int level, int strikes)
    {
        Sitter[] row = [Put(5, 0), Put(9, 0), Put(13, 0), Put(17, 0), Put(21, 0), Put(25, 0)];
        var beyond = Put(32, 0);
        Equip(lightning, slot: 1).level = level;
        Step();
        for (int i = 0; i < row.Length; i++)
            Assert.Equal(i < strikes ? lightning.GetDamage() * MathF.Pow(0.8f, i) : 0, row[i].Lost, 0.01f);
        Assert.Equal((0, strikes), (beyond.Hits, BoltsShown));
        Step(seconds: 0.4f);
        Assert.Equal(0, BoltsShown);
    }

    [Fact]
    public void It_leaps_on_from_one_that_dies()
    {
        var (first, second) = (Put(5, 0), Put(9, 0));
        first.currentHealth = 1;
        Equip(lightning, slot: 1);
        Step();
        Assert.False(first.IsAlive());
        Assert.Equal((1, 1), (first.Hits, second.Hits));
    }

    [Fact]
    public void Taken_away_in_the_middle_it_leaves_no_bolt()
    {
        Put(5, 0);
        Equip(lightning, slot: 1);
        Step();
        lightning.Destroy();
        Step();
        Assert.Equal(0, BoltsShown);
    }

    [Fact]
    public void In_a_burst_it_flashes_where_he_aims_though_nobody_is_there()
    {
        Equip(lightning, slot: 1);
        BaseAttack.OmniForceFire = true;
        lightning.FireOmni();
        Assert.Equal(1, BoltsShown);
    }
}
