namespace Tests;

public class SpellCostTests : AttackPlay
{
    [Theory]
    [InlineData(AttackType.Water, 0.5f)]
    [InlineData(AttackType.Earth, 0.7f)]
    [InlineData(AttackType.Wind, 0.5f)]
    public void Under_way_it_costs_no_memory(AttackType type, float seconds)
    {
        World.Add(new PoolManager());
        (Balance.baseKnockbackSpeed, Balance.waterWavePassTickInterval, Balance.waterWaveImpactHoldSeconds) = (0, 10, 5);
        Put(3, 0);
        Step();
        var spell = Equip(AttackTable.Create(type)!, slot: 1);
        spell.level = 10;
        Step();
        BaseAttack.OmniCharging = true;             // no second one
        Step(seconds);
        Assert.Equal(0, GarbageOf(() => Step()));
        Assert.Single(World.All<Component>(), part => part is TidalWaveProjectile or Projectile && part.Object.IsLive);
    }
}
