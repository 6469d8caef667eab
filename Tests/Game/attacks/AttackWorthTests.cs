using Tools;

namespace Tests;

/// <summary>A new level must never make an attack weaker: these three once fell over their own feet.</summary>
public class AttackWorthTests : Play
{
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
}
