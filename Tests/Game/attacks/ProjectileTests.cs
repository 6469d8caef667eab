namespace Tests;

public class ProjectileTests : AttackPlay
{
    sealed class Pebble : Projectile
    {
        protected override void Fly() => Position += Vector3.UnitX * 10 * Time.Delta;
        protected override void Strike(IDamageable target) => target.TakeDamage(1);
        public void Throw(float range, float seconds, int level) => Launch(radius: 0.3f, range, seconds, StrikesAt(level));
    }

    readonly ObjectPool pool = new("Pebble", () => new("Pebble", new Pebble()), 1, World.Root);

    SceneObject Throw(float range = 100, float seconds = 100, int level = 1)
    {
        var pebble = pool.Get();
        (pebble.Position, pebble.Active) = (new(0, 1.5f, 0), true);
        pebble.Get<Pebble>()!.Throw(range, seconds, level);
        return pebble;
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(10, 4)]
    public void It_goes_through_more_and_more_also_through_those_far_below_it(int level, int struck)
    {
        var row = Enumerable.Range(1, 4).Select(i => Spawn<Sitter>(i * 2, 0, scale: 0.2f)).ToList();
        Step();
        Throw(level: level);
        Step(seconds: 1);
        Assert.Equal(Enumerable.Range(0, 4).Select(i => i < struck ? 1 : 0), row.Select(enemy => enemy.Hits));
        Assert.Equal(level == 10 ? 1 : 0, pool.ActiveCount);
    }

    [Theory]
    [InlineData(5, 100)]
    [InlineData(100, 0.5f)]
    public void It_comes_back_after_its_range_and_its_time_and_flies_again(float range, float seconds)
    {
        for (int i = 0; i < 2; i++)
        {
            var pebble = Throw(range, seconds);
            Step(seconds: 0.4f);
            Assert.True(pebble.Active);
            Step(seconds: 0.2f);
            Assert.False(pebble.Active);
        }
    }
}
