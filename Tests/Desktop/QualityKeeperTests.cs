using Desktop;

namespace Tests;

public class QualityKeeperTests
{
    const double WANTED = 1 / 60.0;

    readonly QualityKeeper keeper = new();
    int changes;

    /// <summary>Plays on a machine whose frames take so long in each quality; the display shows them at whole intervals.</summary>
    /// <param name="milliseconds">from the finest quality to the fastest</param>
    void Play(double seconds, params double[] milliseconds)
    {
        while (seconds > 0)
        {
            var before = keeper.Now;
            double frame = Math.Ceiling(milliseconds[Array.IndexOf(Quality.Steps, before)] / 1000 / WANTED) * WANTED;
            keeper.Tell(frame, WANTED);
            seconds -= frame;
            if (keeper.Now != before) changes++;
        }
    }

    [Fact]
    public void First_the_samples_go_then_the_size_and_all_comes_back_after_a_calm_while()
    {
        Play(2, 40, 10, 8, 6);
        Assert.Equal((1, 1f), (keeper.Now.Samples, keeper.Now.Size));
        Play(4, 60, 40, 30, 20);
        Assert.Equal(Quality.Steps[^1], keeper.Now);
        Play(8, 12, 8, 6, 5);
        Assert.Equal(Quality.Steps[^1], keeper.Now);
        Play(40, 12, 8, 6, 5);
        Assert.Equal(Quality.Finest, keeper.Now);
    }

    [Fact]
    public void A_hitch_costs_nothing()
    {
        for (int i = 0; i < 20; i++)
        {
            keeper.Tell(2, WANTED);
            Play(0.5, 12, 8, 6, 5);
        }
        Assert.Equal(Quality.Finest, keeper.Now);
    }

    [Fact]
    public void Where_the_finer_step_is_too_much_it_is_tried_ever_more_seldom()
    {
        Play(1800, 30, 12, 10, 8);
        Assert.InRange(changes, 3, 20);
    }
}
