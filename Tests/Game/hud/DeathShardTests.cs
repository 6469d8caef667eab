namespace Tests;

public class DeathShardTests : Play
{
    [Fact]
    public void A_shard_flies_and_fades_through_a_pause_and_returns()
    {
        World.Add(new PoolManager());
        var shard = PoolManager.Take<DeathShard>();
        var obj = shard.Object;
        (obj.Position, obj.LocalScale, obj.Active) = (new(0, 1, 0), new(0.2f), true);
        shard.Init(new(2, 3, 0), life: 1, Palette.Gold);
        Time.Scale = 0;

        Step(seconds: 0.5f);
        Assert.Equal(1, obj.Position.X, 0.01f);
        Assert.Equal(1 + 1.5f - 9 / 8f, obj.Position.Y, 0.1f);
        Assert.Equal(0.15f, obj.LocalScale.X, 0.001f);
        Assert.Equal(0.5f, shard.rend!.Own.Color!.Value.A, 0.001f);

        Step(seconds: 0.6f);
        Assert.False(obj.Active);
        Assert.Same(shard, PoolManager.Take<DeathShard>());
    }
}
