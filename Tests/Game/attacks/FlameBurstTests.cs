namespace Tests;

public class FlameBurstTests : AttackPlay
{
    [Fact]
    public void It_burns_each_enemy_that_its_ring_reaches_once()
    {
        World.Add(new PoolManager());
        World.Add(new HitEffectManager());
        var box = DestructibleObject.SpawnAt(new(0, 0, -3));
        var (near, rim, beyond) = (Put(2, 0), Put(-5.2f, 0), Put(0, 5.8f));
        near.Object.Add(new BoxCollider());
        Step();
        var burst = Equip(new FireBurstAttack(), slot: 1);
        Step();
        Assert.Equal((1, 1, 0), (near.Hits, rim.Hits, beyond.Hits));
        Assert.Equal(burst.GetDamage(), near.Lost);
        Assert.False(box.IsAlive);
        Assert.Equal(2, World.All<PooledParticleCache>().Count(effect => effect.Object.Name == "FireHit"));

        var ring = World.All<PooledParticleCache>().Single(effect => effect.Object.Name == "FlameBurstGuide");
        Assert.Equal(burst.GetRange() / 4, ring.Object.Scale.X, 0.001f);
    }
}
