namespace Tests;

/// <summary>The places of a fence, and a cube that only does what the test tells it.</summary>
public class BlockerSlotTests : BlockerPlay
{
    readonly BlockerFence fence;
    readonly BlockerAI cube = Resources.Load<Template>("Enemies/Blocker")!.Copy().Get<BlockerAI>()!;
    readonly BlockerSlot slot;

    public BlockerSlotTests()
    {
        player.Position = new(0, 1, -50);
        Tree(0, 0);
        BlockerFence.Build(EDGE);
        fence = World.Find<BlockerFence>()!;
        cube.ReinitFromPool(default, EDGE);
        slot = new(cube);
        slot.Claim(fence, 3);
    }

    [Theory]
    [InlineData(0.8f, true)]
    [InlineData(0.05f, false)]
    public void From_nearby_it_shuffles_to_the_very_place(float edges, bool shuffles)
    {
        cube.Position = slot.Place + new Vector3(edges * EDGE, cube.RestHeight, 0);
        Assert.Equal((true, false), (slot.IsReached, slot.IsHeld));
        Assert.Equal(shuffles, slot.BeginShimmy());
        Assert.True(slot.IsHeld);
        if (shuffles) StepUntil(() => !slot.UpdateShimmy(), within: 1);
        Assert.Equal(0, Vector3.Distance(slot.Place with { Y = cube.RestHeight }, cube.Position), 1e-4f);
    }

    [Fact]
    public void What_it_gives_up_it_leaves_to_others_for_a_while()
    {
        slot.Shun();
        slot.Claim(fence, 4);
        Assert.Equal((true, false), (slot.Shuns(fence, 3), slot.Shuns(fence, 4)));
        Step(seconds: 6.1f);
        Assert.False(slot.Shuns(fence, 3));
    }

    [Fact]
    public void It_loses_its_place_to_a_faster_one_and_with_the_fence()
    {
        var faster = Send(12, 0);
        StepUntil(() => faster.IsLocked);
        Assert.False(slot.IsLost);
        slot.Claim(fence, faster.SlotIn(fence));
        Assert.True(slot.IsLost);
        slot.Claim(fence, 8);
        fence.Object.Destroy();
        Step();
        Assert.True(slot.IsLost);
    }
}
