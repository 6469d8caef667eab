using Tools;

namespace Tests;

public class AttackWorthTests : Play
{
    /// <summary>Three once fell over their own feet.</summary>
    [Theory]
    [InlineData(AttackType.Punch, 6, 9)]
    [InlineData(AttackType.Gravity, 6, 8)]
    [InlineData(AttackType.Water, 9, 10)]
    public void A_level_is_worth_more_than_the_one_before(AttackType type, int first, int last)
    {
        float before = 0;
        for (int level = first; level <= last; level++)
        {
            float dealt = AttackTrial.Measure(type, level, seconds: 15);
            Assert.True(dealt > before, $"level {level} does {dealt:N0}, after {before:N0}");
            before = dealt;
        }
    }

    public static TheoryData<AttackType> All => [.. AttackTable.Weapons, .. AttackTable.Spells];

    [Theory]
    [MemberData(nameof(All))]
    public void An_attack_is_worth_the_same_on_a_slow_and_on_a_fast_machine(AttackType type)
    {
        Balance.punchHookChanceMax = 0;             // luck would count more than the pictures
        float usual = AttackTrial.Measure(type, BaseAttack.MAX_LEVEL, seconds: 45, stands: true);
        foreach (int pictures in (int[])[30, 144, 240])
        {
            float part = AttackTrial.Measure(type, BaseAttack.MAX_LEVEL, seconds: 45, pictures, stands: true) / usual;
            Assert.True(part is > 0.95f and < 1.05f, $"{part:0%} at {pictures} Hz");
        }
    }
}
