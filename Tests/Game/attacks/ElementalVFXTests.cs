namespace Tests;

public class ElementalVFXTests : Play
{
    static readonly Vector3 from = new(1, 2, 3);

    static SceneObject Strike(Vector3 to) => ElementalVFX.Lightning(from, to, Color.White, width: 0.1f, segments: 8);

    [Fact]
    public void A_bolt_is_used_again_unless_a_sweep_took_it()
    {
        World.Add(new PoolManager());
        var (first, second) = (Strike(new(9, 2, 3)), Strike(default));
        Assert.NotEqual(first, second);
        ElementalVFX.ReleaseBolt(first);
        Assert.False(first.Active);
        Assert.Equal(first, Strike(default));
        Assert.True(first.Active);

        ElementalVFX.ReleaseBolt(first);
        first.Destroy();
        ElementalVFX.ReJitter(first, from, default, 0.1f, 8);
        ElementalVFX.ReleaseBolt(first);
        var third = Strike(default);
        Assert.True(third != first && third.IsLive);
    }
}
