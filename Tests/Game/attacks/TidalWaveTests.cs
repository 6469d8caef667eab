namespace Tests;

public class TidalWaveTests : AttackPlay
{
    /// <summary>One wave and no other.</summary>
    WaterWaveAttack Cast(int level = 1)
    {
        Step();
        var attack = Equip(new WaterWaveAttack { level = level }, slot: 1);
        BaseAttack.OmniCharging = true;
        attack.ExecuteDirectional(Vector3.UnitX);
        return attack;
    }

    static int Rolling => Count<TidalWaveProjectile>();

    [Fact]
    public void It_throws_back_enemies_that_it_meets_and_ends_at_its_second_impact()
    {
        Sitter first = Put(3, 0.9f), beside = Put(3, -0.9f), second = Put(5, 0), third = Put(7.5f, 0);
        Balance.waterWaveDotDamageFraction = 0;
        float damage = Cast().GetDamage();
        Step(seconds: 0.5f);
        Assert.Equal((damage, damage), (first.Lost, beside.Lost));
        Assert.True(first.IsStunned && first.Position.X > 3.3f);
        first.Position = beside.Position = new(0, 1, 30);
        Step(seconds: 2.5f);
        Assert.Equal((1, 0, 0), (second.Hits, third.Hits, Rolling));
    }

    [Fact]
    public void From_level_3_on_it_goes_on_hurting_enemies_inside()
    {
        (Balance.baseKnockbackSpeed, Balance.waterWaveDotDamageFraction, Balance.waterWaveImpactHoldSeconds) = (0, 0, 1);
        var enemy = Put(2, 0);
        float damage = Cast(level: 3).GetDamage();
        Step(seconds: 0.1f);
        Assert.Equal(damage, enemy.Lost, 0.01f);
        Step(seconds: 0.4f);
        Assert.Equal(damage * 2, enemy.Lost, 0.01f);
    }

    [Fact]
    public void Where_it_went_water_goes_on_hurting()
    {
        (Balance.baseKnockbackSpeed, Balance.waterWaveImpactHoldSeconds) = (0, 0);
        var (struck, standing, far) = (Put(3, 0), Put(5, 4), Put(0, 9));
        float damage = Cast().GetDamage();
        Step(seconds: 3);
        Assert.Equal((0, 1), (Rolling, Count<TidalDotZone>()));
        Step(seconds: 6);
        Assert.Equal((0, 10, 0), (Count<TidalDotZone>(), standing.Hits, far.Hits));
        Assert.Equal(damage * 0.15f * 10, standing.Lost, 0.01f);
        Assert.Equal(11, struck.Hits);
    }

    [Fact]
    public void It_rolls_at_the_nearest_and_not_without_one()
    {
        var attack = Equip(new WaterWaveAttack(), slot: 1);
        attack.Execute();
        Assert.Equal(0, Rolling);
        Put(0, 5);
        Put(0, -3);
        Step(seconds: 0.1f);
        Assert.Equal(-Vector3.UnitZ, World.All<TidalWaveProjectile>().Single().Object.Forward, (a, b) => Vector3.Distance(a, b) < 0.001f);
    }

    [Fact]
    public void There_is_one_wave_at_a_time_and_it_goes_along_with_its_attack()
    {
        World.Add(new PoolManager());
        World.Add(new HitEffectManager());
        Put(3, 0);
        var attack = Cast();
        attack.ExecuteDirectional(Vector3.UnitZ);
        Assert.Equal(1, Rolling);
        Step(seconds: 1);
        attack.Destroy();
        Step();
        Assert.Equal((0, 0), (Rolling, Count<TidalDotZone>()));
        Assert.Null(World.Find("TidalWaves"));
        Step(seconds: 0.6f);
        Assert.DoesNotContain(World.All<PooledParticleCache>(), effect => effect.Object is { Name: "TidalWaveFront", Active: true });
    }
}
