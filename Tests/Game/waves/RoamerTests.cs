namespace Tests;

public class RoamerTests : Play
{
    readonly WaveManager waves = World.Add(new WaveManager());

    public RoamerTests() => World.Add(new PoolManager());

    static List<BaseEnemyAI> Roamers => [.. BaseEnemyAI.ActiveEnemies.Where(enemy => enemy.isRoamer)];

    BaseEnemyAI Wanderer(float x, float z)
    {
        Step();
        var enemy = waves.SpawnRoamerAt(new(x, 0, z))!;
        enemy.Object.Add(new RoamingWanderer()).Begin(new(x, 0, z));
        return enemy;
    }

    [Fact]
    public void They_come_by_and_by_out_of_sight_and_go_back_to_their_pools()
    {
        World.Add(new RoamerPopulation());
        var player = Player(20, 0);
        Step(seconds: 1);
        waves.StartNewRun(1, skipBossAtEntry: false);
        Step(seconds: 29);
        Assert.Empty(Roamers);              // before the wave
        Step(seconds: 1.2f);
        Assert.Equal(3, Roamers.Count);
        Step(seconds: 4);
        Assert.Equal(6, Roamers.Count);
        Assert.All(Roamers, enemy =>
        {
            Assert.InRange((enemy.Position with { Y = 0 }).Length(), 16, 62);
            Assert.True(Vector3.Distance(enemy.Position, player.Position) > 24);
        });
        Step(seconds: 45);
        Assert.InRange(Roamers.Count, 27, 30);

        var bodies = Roamers.ConvertAll(enemy => enemy.Object);
        waves.ClearAllEnemies();
        Assert.Empty(Roamers);
        Assert.All(bodies, body => Assert.False(body.IsDestroyed));
    }

    [Fact]
    public void A_wanderer_stays_about_its_home_until_the_player_comes()
    {
        var player = Player(0, 0);
        var enemy = Wanderer(40, 0);
        float walked = 0;
        for (int i = 0; i < 30; i++)
        {
            var before = enemy.Position;
            Step(seconds: 1);
            walked += Vector3.Distance(before, enemy.Position);
            Assert.InRange(Vector3.Distance(enemy.Position with { Y = 0 }, new(40, 0, 0)), 0, 9.1f);
        }
        Assert.True(walked > 5);

        player.Position = enemy.Position + new Vector3(0, 0, 11);
        Step(seconds: 0.3f);
        Assert.True(enemy.aiSuppressedByExternal);
        Step(seconds: 0.1f);
        Assert.False(enemy.aiSuppressedByExternal);
        Assert.True(Vector3.Dot(enemy.Object.Forward, Vector3.UnitZ) > 0.9f);
    }

    [Fact]
    public void A_blow_from_afar_wakes_it_and_its_body_serves_again()
    {
        Player(0, 0);
        var enemy = Wanderer(40, 0);
        Step(seconds: 1);
        enemy.TakeDamage(1);
        Step(seconds: 0.5f);
        Assert.False(enemy.aiSuppressedByExternal);

        var asleep = Wanderer(40, 0);
        asleep.ReturnToPool();
        var next = waves.SpawnRoamerAt(new(40, 0, 0))!;
        Step(seconds: 0.5f);
        Assert.False(next.aiSuppressedByExternal);
    }
}
