namespace Tests;

public class SplitMix64Tests
{
    [Fact]
    public void Draws_the_published_numbers()
    {
        var random = new SplitMix64(0);
        Assert.Equal([0xE220A8397B1DCDAF, 0x6E789E6AA1B965F4, 0x06C45D188009454F], new[] { random.NextUInt64(), random.NextUInt64(), random.NextUInt64() });
        Assert.Equal(0.8833108082136426, new SplitMix64(0).NextDouble());
        Assert.Equal(0xE220A8397B1DCDAF, SplitMix64.Mix(0, 0));
    }

    [Fact]
    public void Without_a_choice_nothing_is_drawn()
    {
        var random = new SplitMix64(5);
        var untouched = random;
        Assert.Equal((0, 0), (random.NextIntRange(0), random.NextIntRange(-3)));
        Assert.Equal(untouched.NextUInt64(), random.NextUInt64());
        for (int i = 0; i < 100; i++) Assert.InRange(random.NextIntRange(3), 0, 2);
    }

    [Fact]
    public void A_seed_survives_its_text()
    {
        Assert.Equal("00000000000000ff", SplitMix64.ToHex(255));
        Assert.Equal(ulong.MaxValue, SplitMix64.ParseHex(SplitMix64.ToHex(ulong.MaxValue)));
        Assert.Equal(0UL, SplitMix64.ParseHex(""));
        Assert.Throws<FormatException>(() => SplitMix64.ParseHex("0x1"));
        Assert.Throws<OverflowException>(() => SplitMix64.ParseHex("10000000000000000"));
    }
}
