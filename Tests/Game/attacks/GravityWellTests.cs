namespace Tests;

public class GravityWellTests : AttackPlay
{
    readonly GravityWellAttack gravity = new();

    static IEnumerable<SceneObject> Vortices => World.All<SceneObject>().Where(at => at.Name == "GravityWell" && at.IsLive);

    /// <summary>Casts once and never again.</summary>
    void Open(int level = 1)
    {
        Balance.gravityWellCooldown = 100;
        Equip(gravity, slot: 1).level = level;
        Step();
    }

    [Theory]
    [InlineData(1, 5, 8, 1.5f)]
    [InlineData(5, 10, 10, 2.3f)]
    [InlineData(10, 20, 12.5f, 3.3f)]
    public void It_grows_with_its_level(int level, int targets, float radius, float seconds)
    {
        gravity.level = level;
        Assert.Equal((targets, radius, seconds), (gravity.GetMaxTargets(), gravity.GetPullRadius(), MathF.Round(gravity.GetWellDuration(), 3)));
    }

    [Fact]
    public void It_drags_those_nearest_to_its_middle_to_seats_of_their_own_and_crushes_them()
    {
        var middle = new Vector3(6.5f, 1, 0);
        Sitter[] held = [Put(5, 0), Put(8.5f, 1), Put(9, -2), Put(7, 4), Put(6, -4.5f)];
        Sitter[] left = [Put(11.5f, 2), Put(7, 7), Put(-4, -4)];
        var before = left.Select(enemy => enemy.Position).ToArray();
        Open();
        Assert.Single(Vortices);
        Step(seconds: 1.3f);
        Assert.All(held, enemy => Assert.InRange(Vector3.Distance(enemy.Position, middle), 0, 1.75f));
        Assert.All(held, enemy => Assert.Equal((2, 2 * gravity.GetDamage()), (enemy.Hits, enemy.Lost)));
        foreach (var one in held)
            foreach (var other in held)
                if (one != other) Assert.InRange(Vector3.Distance(one.Position, other.Position), 1, 3.5f);

        Step(seconds: 0.3f);
        Assert.All(held, enemy => Assert.True(enemy.IsStunned && enemy.Hits >= 3 && enemy.Lost >= 4 * gravity.GetDamage()));
        Step(seconds: 0.8f);
        Assert.All(held, enemy => Assert.True(enemy.IsStunned));
        Assert.Empty(Vortices);
        Assert.Equal(before, left.Select(enemy => enemy.Position));
        Assert.All(left, enemy => Assert.Equal(0, enemy.Hits));
    }

    [Fact]
    public void It_breaks_what_stands_in_it_and_holds_a_boss_that_it_cannot_move()
    {
        var boss = Put(6, 0);
        boss.isBoss = true;
        var box = DestructibleObject.SpawnAt(new(7, 0, 3));
        Open();
        Assert.False(box.IsAlive);
        Assert.Equal(new Vector3(6, 0, 0), Assert.Single(Vortices).Position);
        Step(seconds: 1.7f);
        Assert.Equal((6, 0), (boss.Position.X, boss.Position.Z));
        Assert.InRange(boss.Hits, 3, 4);
    }

    [Fact]
    public void A_new_one_ends_the_last_without_a_crush()
    {
        var enemy = Put(5, 0);
        Open();
        Step(seconds: 1.2f);
        int hits = enemy.Hits;
        gravity.Execute();
        Step(seconds: 0.45f);
        Assert.Equal((hits, 1), (enemy.Hits, Vortices.Count()));
    }

    [Fact]
    public void Whenever_it_is_taken_away_nothing_of_it_stays()
    {
        var enemy = Put(5, 0);
        for (int frames = 1; frames < 120; frames += 13)
        {
            var well = Equip(new GravityWellAttack(), slot: 1);
            Step(frames / 60f);
            well.Destroy();
            Step();
            int hits = enemy.Hits;
            Step(seconds: 0.6f);
            Assert.Equal((hits, 0), (enemy.Hits, Vortices.Count()));
        }
    }

    [Fact]
    public void It_makes_no_garbage_while_it_pulls()
    {
        for (int i = 0; i < 12; i++) Put(6, i - 6);
        Open(level: 10);
        Step(seconds: 1.6f);             // between two of its ticks
        Assert.Equal(0, GarbageOf(() => Step()));
    }
}
