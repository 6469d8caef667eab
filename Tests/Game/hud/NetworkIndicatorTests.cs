namespace Tests;

public class NetworkIndicatorTests : Play
{
    static Text Arrow => World.Root["Arrow"].Get<Text>()!;

    [Fact]
    public void The_arrow_follows_the_newest_traffic_and_fades_in_silence()
    {
        World.Add(new NetworkIndicator());
        World.Add(new NetworkIndicator());                  // a scene that is loaded again brings no second one
        Assert.Single(World.Root.GetAll<Text>());

        NetworkIndicator.PulseUpload();
        Step(seconds: 0.5f);
        Assert.Equal("↑", Arrow.Value);
        NetworkIndicator.PulseDownload();
        Step(seconds: 0.6f);
        Assert.Equal("↓", Arrow.Value);
        Step(seconds: 0.6f);
        Assert.Equal(("↕", 0.65f), (Arrow.Value, Arrow.Color.A));
        Step(seconds: 10);
        Assert.Equal(0, Arrow.Color.A);

        NetworkIndicator.PulseUpload();
        NetworkIndicator.SetOffline(true);
        Step();
        Assert.Equal("!", Arrow.Value);
        NetworkIndicator.SetOffline(false);
        Step();
        Assert.Equal("↑", Arrow.Value);
    }
}
