using Desktop;

namespace Tests;

public class FrameClockTests
{
    const double INTERVAL = 1 / 60.0;

    [Fact]
    public void Frames_that_wake_early_or_late_last_equally_long()
    {
        var (clock, source) = (new FrameClock(), new System.Random(1));
        double late = 0;
        for (int frame = 0; frame < 1000; frame++)
        {
            double next = source.NextDouble() * 0.003;
            Assert.Equal((float)INTERVAL, clock.Tell(INTERVAL + next - late, INTERVAL));
            late = next;
        }
        Assert.Equal((float)(2 * INTERVAL), clock.Tell(2 * INTERVAL, INTERVAL));        // one was missed
    }

    [Theory]
    [InlineData(0.025)]             // a slow machine
    [InlineData(1 / 59.9)]          // not quite what the display claims
    [InlineData(0.004)]             // nobody waits for the display
    public void It_keeps_time(double frame)
    {
        var clock = new FrameClock();
        double told = 0;
        for (int i = 0; i < 1000; i++) told += clock.Tell(frame, INTERVAL);
        Assert.Equal(1000 * frame, told, 0.01 * 1000 * frame);
    }
}
