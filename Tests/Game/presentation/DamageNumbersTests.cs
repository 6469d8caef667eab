namespace Tests;

public class DamageNumbersTests : Play
{
    const int TREE = 1, SLIME = 2;

    public DamageNumbersTests() => World.Add(new DamageNumbers());

    static Text[] Shown => [.. World.All<DamageNumber>().Select(number => number.GetInChildren<Text>()!)];

    static void AssertReads(string text, int size, Color color)
    {
        var shown = Assert.Single(Shown);
        Assert.Equal((text, size), (shown.Value, shown.FontSize));
        Assert.Equal(new Vector4(color.R, color.G, color.B, color.A), new Vector4(shown.Color.R, shown.Color.G, shown.Color.B, shown.Color.A),
            (a, b) => Vector4.Distance(a, b) < 0.006f);
    }

    [Fact]
    public void Blows_that_follow_each_other_closely_add_up()
    {
        DamageNumbers.Spawn(default, 10, isCritical: false, SLIME);
        AssertReads("10", 46, new(1, 0.995, 0.93));
        Step(seconds: 0.5f);
        DamageNumbers.Spawn(default, 12, isCritical: false, SLIME);
        Step(seconds: 0.5f);
        DamageNumbers.Spawn(default, 9, isCritical: false, SLIME);
        AssertReads("31!", 62, new(1, 0.98, 0.78));
        Step(seconds: 0.7f);
        DamageNumbers.Spawn(default, 5, isCritical: false, SLIME);      // while the old one fades
        Assert.Equal(["31!", "5"], Shown.Select(text => text.Value));
        Step(seconds: 0.4f);
        DamageNumbers.Spawn(default, 5, isCritical: false, SLIME);      // the old one took nothing with it
        AssertReads("10", 46, new(1, 0.995, 0.93));
        Step(seconds: 1.2f);
        Assert.Empty(Shown);
    }

    [Fact]
    public void One_critical_blow_makes_the_whole_number_critical()
    {
        DamageNumbers.Spawn(default, 8, isCritical: true, SLIME);
        AssertReads("8!", 71, new(1, 0.9, 0.25));
        DamageNumbers.Spawn(default, 1, isCritical: false, SLIME);
        AssertReads("9!", 71, new(1, 0.9, 0.25));
    }

    [Fact]
    public void The_tree_speaks_louder()
    {
        DamageNumbers.SpawnTreeDamage(default, 10, TREE);
        AssertReads("10", 74, new(1, 0.75, 0.4));
        Step(seconds: 1);
        DamageNumbers.SpawnTreeDamage(default, 0, TREE);
        AssertReads("MISS", 51, new(0.7, 0.7, 0.7, 0.8));
        Step(seconds: 1);
        DamageNumbers.SpawnTreeHeal(default, 0, TREE);
        DamageNumbers.SpawnTreeHeal(default, 3, TREE);
        Step(seconds: 1.9f);
        DamageNumbers.SpawnTreeHeal(default, 4, TREE);
        AssertReads("+7", 90, new(0.2, 0.9, 0.3));
    }

    [Theory]
    [InlineData(100, 1, 0.95, 0.3)]
    [InlineData(200, 1, 0.8, 0.225)]
    [InlineData(15_000, 0.25, 0.95, 1)]
    [InlineData(99_999, 0.25, 0.95, 1)]
    public void Colours_climb_with_the_damage(float damage, double r, double g, double b)
    {
        DamageNumbers.Spawn(default, damage, isCritical: false, SLIME);
        AssertReads($"{damage}!", 62, new(r, g, b));
    }

    [Theory]
    [InlineData(19.6f, 39)]
    [InlineData(20, 46)]
    public void What_the_player_takes_is_large_when_it_is_much(float damage, int size)
    {
        DamageNumbers.SpawnPlayerDamage(default, damage);
        AssertReads("20", size, new(1, 0.4, 0.4));
    }

    [Fact]
    public void Numbers_finish_also_while_the_game_is_paused()
    {
        for (int i = 0; i < 50; i++) DamageNumbers.SpawnPlayerDamage(default, 5);
        DamageNumbers.SpawnTreeHeal(default, 9, TREE);
        Time.Scale = 0;
        Step(seconds: 0.3f);
        Assert.Equal(51, Shown.Length);
        Step(seconds: 0.6f);
        AssertReads("+9", 90, new(0.2, 0.9, 0.3));
        Step(seconds: 2);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_fast_label_does_not_run_into_a_slow_one_above_it()
    {
        DamageNumbers.SpawnStatUp(new(1, 3, 0), "EVA UP");
        Step(seconds: 0.5f);
        DamageNumbers.SpawnDodge(default);
        for (int frame = 0; frame < 30; frame++)
        {
            DamageNumber[] labels = [.. World.All<DamageNumber>()];
            var way = Vector3.Abs(labels[0].Position - labels[1].Position);
            Assert.True(way.X > 2.6f || way.Y > 1, $"{way} after {frame} frames");
            Step();
        }
    }

    [Fact]
    public void Of_many_small_blows_at_once_a_few_speak_for_all_until_one_grows()
    {
        for (int i = 0; i < 12; i++) DamageNumbers.Spawn(new(3 * i, 0, 0), 3, isCritical: false, targetId: i);
        DamageNumbers.Spawn(new(-5, 0, 0), 12, isCritical: false, targetId: 100);
        Assert.Equal(["3", "3", "3", "3", "12"], Readable());
        DamageNumbers.Spawn(default, 4, isCritical: false, targetId: 11);
        Assert.Equal(["3", "3", "3", "3", "7", "12"], Readable());

        static IEnumerable<string> Readable() => Shown.Where(text => text.Alpha > 0).Select(text => text.Value);
    }

    [Fact]
    public void In_a_crowd_the_largest_numbers_are_large_and_each_keeps_its_size_until_it_is_struck_again()
    {
        int[] blows = [20, 40, 50, 30, 40, 60];
        for (int i = 0; i < blows.Length; i++) DamageNumbers.Spawn(new(3 * i, 0, 0), blows[i], isCritical: false, targetId: i);
        Step(seconds: 0.3f);
        Assert.Equal(["40!", "50!", "60!"], Large());
        for (int i = 10; i < 13; i++) DamageNumbers.Spawn(new(3 * i, 0, 0), 100, isCritical: false, targetId: i);
        Step(seconds: 0.15f);
        Assert.Equal(["40!", "50!", "60!"], Large());
        DamageNumbers.Spawn(default, 200, isCritical: false, targetId: 0);
        Step(seconds: 0.15f);
        Assert.Contains("220!", Large());

        static IEnumerable<string> Large()
        {
            DamageNumber[] numbers = [.. World.All<DamageNumber>().Take(6)];
            float largest = numbers.Max(static one => one.Object.LocalScale.X);
            return numbers.Where(one => one.Object.LocalScale.X > 0.8f * largest).Select(static one => one.GetInChildren<Text>()!.Value);
        }
    }

    [Fact]
    public void In_a_storm_of_blows_no_number_lies_on_another()
    {
        World.Add(new SceneObject("Eye", new Camera()) { Position = new(0, 16, -10), LocalRotation = Maths.Euler(56, 0, 0) });
        for (int i = 0; i < 200; i++) DamageNumbers.Spawn(new Vector3(i % 14, 0, i / 14) * 0.7f, 100, isCritical: false, targetId: i);
        Step(seconds: 0.5f);
        DamageNumber[] numbers = [.. World.All<DamageNumber>()];
        Assert.InRange(numbers.Length, 8, 40);
        Assert.All(numbers, one => Assert.DoesNotContain(numbers, other => other != one && Vector3.Distance(one.Position, other.Position) < 0.9f));
    }
}
