using Tools;

namespace Tests;

public class WholeRunTests : Play
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Ten_waves_and_two_bosses_leave_nothing_that_does_not_end(ulong seed)
    {
        var run = new HeadlessRun(seed);
        run.Play(lastWave: 10);
        Assert.Empty(run.Complaints);
        Assert.Equal(11, WaveManager.Instance!.CurrentWave);
        Assert.True(GameManager.Instance!.GetEnemiesKilled() > 30);
    }
}
