namespace Tests;

public class SpawnArrowTests : Play
{
    const int EAST = 1, SOUTH = 0;

    static SceneObject Root(int place) => World.Root[$"SpawnRoot_{place}"];
    static float Shine(int place) => Root(place)["ManaRocks"].Get<MeshRenderer>()!.Own.Emission?.G ?? 0;

    static BaseEnemyAI Enemy(float x)
    {
        var enemy = new PlayerHunterAI { spawnPointIndex = EAST };
        enemy.TakeOver();
        World.Add(new SceneObject("Enemy", enemy) { Position = new(x, 0, 0) });
        return enemy;
    }

    [Fact]
    public void A_root_points_to_its_portal_shines_with_the_danger_and_sinks_when_it_is_there()
    {
        SpawnArrowIndicator.ShowArrows([EAST]);
        Assert.True(Vector3.Distance(new(7, -1.5f, 0), Root(EAST).Position) < 0.05f);
        Assert.True(Vector3.Distance(Vector3.UnitX, Root(EAST).Forward) < 0.001f);
        var enemy = Enemy(40);
        Step(seconds: 4.1f);
        Assert.Equal(0.3f, Root(EAST).Position.Y, 0.001f);
        Assert.Equal(0, Shine(EAST), 0.01f);

        enemy.Position = new(30, 0, 0);
        Step(seconds: 10);
        Assert.Equal(0.48f, Shine(EAST), 0.01f);
        enemy.Position = new(19, 0, 0);
        Step(seconds: 2.9f);
        Assert.InRange(Root(EAST).Position.Y, -1.5f, -1);
        Step(seconds: 0.3f);
        Assert.Null(World.Find("SpawnRoot_1"));
    }

    [Fact]
    public void It_stays_for_a_while_even_without_danger_and_new_ones_take_its_place()
    {
        SpawnArrowIndicator.ShowArrows([EAST, SOUTH]);
        Step(seconds: 11.9f);
        Assert.Equal(0.3f, Root(SOUTH).Position.Y, 0.001f);
        SpawnArrowIndicator.ShowArrows([SOUTH]);
        Assert.Null(World.Find("SpawnRoot_1"));
        Assert.Equal(-1.5f, Root(SOUTH).Position.Y);
        SpawnArrowIndicator.ClearAllArrows();
        Assert.Null(World.Find("SpawnRoot_0"));
    }
}
