namespace Tests;

public class ShadowStrikeTests : AttackPlay
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(10, 4)]
    public void It_strikes_each_of_the_chosen_once_and_nobody_out_of_range(int level, int struck)
    {
        World.Add(new PoolManager());
        World.Add(new HitEffectManager());
        Sitter[] near = [Put(3, 0), Put(-4, 0), Put(0, 5), Put(0, -7.5f)];
        var far = Put(14, 0);
        var shadow = Equip(new ShadowStrikeAttack { level = level }, slot: 1);
        Step();
        Assert.Equal(struck, near.Count(enemy => enemy.Hits == 1 && MathF.Abs(enemy.Lost - shadow.GetDamage()) < 0.01f));
        Assert.Equal(struck, near.Sum(enemy => enemy.Hits) + far.Hits);
        Assert.Equal(struck, World.All<PooledParticleCache>().Count(effect => effect.Object.Name == "ShadowMark"));
    }

    [Fact]
    public void Chance_chooses()
    {
        Sitter[] near = [Put(3, 0), Put(-4, 0), Put(0, 5)];
        var shadow = Equip(new ShadowStrikeAttack(), slot: 1);
        for (int i = 0; i < 60; i++) shadow.Execute();
        Assert.All(near, enemy => Assert.InRange(enemy.Hits, 5, 40));
    }
}
