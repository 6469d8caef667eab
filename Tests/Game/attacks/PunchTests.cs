namespace Tests;

public class PunchTests : AttackPlay
{
    readonly PunchAttack punch = new();

    public PunchTests() => (Balance.punchHookChanceBase, Balance.punchHookChancePerLevel, Balance.critCeilingBase) = (0, 0, 0);

    static int FistsShown => World.All<SceneObject>().Count(at => at.Name.EndsWith("Fist") && at.IsLive);

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(9, 9)]
    public void He_strikes_as_often_in_a_row_as_the_punch_has_levels(int level, int blows)
    {
        var enemy = Put(1.5f, 0);
        Balance.baseKnockbackSpeed = 0;
        Equip(punch).level = level;
        Step(seconds: 0.13f * blows + 0.03f);
        Assert.Equal(blows, enemy.Hits);
        Assert.Equal(punch.GetDamage() * blows, enemy.Lost, 0.01f);
        enemy.Position = new(30, 1, 0);
        Step(seconds: 0.4f);
        Assert.Equal((blows, 0), (enemy.Hits, FistsShown));
    }

    [Fact]
    public void At_the_highest_level_he_goes_on_from_one_to_the_next_until_nobody_is_near()
    {
        Balance.baseKnockbackSpeed = 0;
        var (first, second) = (Put(2, 0), Put(-2.5f, 0));
        Equip(punch).level = 10;
        Step(seconds: 3);
        Assert.InRange(first.Hits, 20, 22);
        first.Position = new(30, 1, 0);
        Step(seconds: 1);
        Assert.InRange(second.Hits, 6, 8);
        second.Position = new(30, 1, 0);
        Step(seconds: 0.5f);
        Assert.Equal(0, FistsShown);
    }

    [Fact]
    public void One_blow_strikes_each_in_its_way_once_and_throws_enemies_back()
    {
        var stats = Stats();
        var box = DestructibleObject.SpawnAt(new(1, 0, 0));
        Sitter near = Put(1.2f, 0.4f), far = Put(3.6f, 0), beside = Put(2, 3), behind = Put(-1.5f, 0);
        near.Object.Add(new BoxCollider());
        World.Add(new GameInputManager());
        Step();
        player.Rotation = Maths.Look(Vector3.UnitX);
        Equip(punch);
        Tap(Key.Space);
        Step(seconds: 1);
        Assert.Equal((1, 1, 0, 0), (near.Hits, far.Hits, beside.Hits, behind.Hits));
        Assert.True(near.Position.X > 2 && far.Position.X > 4.5f);
        Assert.True(near.Position.Z > 0.4f);
        Assert.False(box.IsAlive);
        Assert.True(stats.GetStatXPPercent((int)StatType.STR) > 0);
    }

    [Fact]
    public void A_hook_is_stronger()
    {
        (Balance.punchHookChanceBase, Balance.baseKnockbackSpeed) = (1, 0);
        Balance.punchHookChanceMax = 1;
        var enemy = Put(2, 0);
        Equip(punch);
        Step(seconds: 0.5f);
        Assert.Equal((1, 15f), (enemy.Hits, enemy.Lost));
    }

    [Fact]
    public void Whenever_his_weapon_is_taken_nothing_of_it_stays()
    {
        Put(2, 0);
        int parts = player.GetAll<Component>().Count;
        for (int frames = 0; frames < 30; frames++)
        {
            var weapon = Equip(new PunchAttack { level = 3 });
            Step(frames / 60f);
            weapon.Destroy();
            Step();
            Assert.Equal((0, parts), (FistsShown, player.GetAll<Component>().Count));
        }
    }
}
