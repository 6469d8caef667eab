namespace Tests;

/// <summary>All corners of the cage are promised, so any other cube that comes near rushes at the Guardian.</summary>
public class BlockerChargeTests : BlockerPlay
{
    readonly BlockerAI charger;

    public BlockerChargeTests()
    {
        BlockerAI[] others = [Send(-7, -7), Send(7, -7), Send(7, 7), Send(-7, 7)];
        StepUntil(() => others.All(cube => cube.HasSlot));
        foreach (var cube in others) cube.Stun(5);
        charger = Send(3.4f, 0);
    }

    [Fact]
    public void It_shows_its_lane_and_can_be_struck_once()
    {
        StepUntil(() => charger.IsCharging);
        Assert.Equal(1, World.All<GroundMark>().Count(mark => mark.Object.Name == "BlockerChargeLane"));
        var from = charger.Position;
        Step(seconds: 0.5f);
        Assert.Equal(from, charger.Position);
        charger.TakeDamage(7, HitEffectType.Basic);
        charger.TakeDamage(7, HitEffectType.Basic);
        Assert.Equal(7, charger.maxHealth - charger.currentHealth);
        StepUntil(() => hurts.Count > 0, within: 1);
        StepUntil(() => !charger.IsCharging, within: 1);
        Assert.Equal(0, World.All<GroundMark>().Count(mark => mark.Object.Name == "BlockerChargeLane"));
    }

    [Fact]
    public void Only_two_charge_at_once()
    {
        BlockerAI[] others = [charger, Send(-3.4f, 0), Send(0, -3.4f), Send(0, 3.4f)];
        int most = 0;
        for (int i = 0; i < 120; i++)
        {
            Step();
            most = Math.Max(most, others.Count(cube => cube.IsCharging));
        }
        Assert.Equal(2, most);
    }
}
