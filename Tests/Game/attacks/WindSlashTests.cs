namespace Tests;

public class WindSlashTests : AttackPlay
{
    static WindSlashProjectile? Flying => World.All<WindSlashProjectile>().SingleOrDefault(star => star.Object.IsLive);

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(10, 4)]
    public void A_star_cuts_through_more_and_more_in_its_way(int level, int cut)
    {
        var row = Enumerable.Range(1, 4).Select(i => Spawn<Sitter>(i * 2.5f, 0, scale: 0.3f)).ToList();
        var aside = Put(5, 3);
        Step();
        var slash = Equip(new WindSlashAttack { level = level }, slot: 1);
        Step(seconds: 1);
        Assert.Equal(Enumerable.Range(0, 4).Select(i => i < cut ? MathF.Round(slash.GetDamage(), 2) : 0), row.Select(enemy => MathF.Round(enemy.Lost, 2)));
        Assert.Equal(0, aside.Hits);
    }

    [Fact]
    public void It_needs_an_enemy_but_for_the_burst_of_all_attacks()
    {
        var slash = Equip(new WindSlashAttack(), slot: 1);
        slash.Execute();
        Assert.Null(Flying);
        player.Rotation = Maths.Look(-Vector3.UnitX);
        BaseAttack.OmniForceFire = true;
        slash.FireOmni();
        Step(seconds: 0.1f);
        Assert.True(Flying!.Position.X < -2);
    }

    [Fact]
    public void Stars_are_used_again_and_go_along_with_the_attack()
    {
        Put(5, 0);
        Step();
        var slash = Equip(new WindSlashAttack(), slot: 1);
        Step();
        var first = Flying;
        Step(seconds: 1);
        Assert.Null(Flying);
        Step(seconds: 1.6f);
        Assert.Equal(first, Flying);
        slash.Destroy();
        Step();
        Assert.Empty(World.All<WindSlashProjectile>());
        Assert.Null(World.Find("WindStars"));
    }
}
