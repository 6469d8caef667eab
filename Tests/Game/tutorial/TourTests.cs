using Tools;

namespace Tests;

/// <summary>The whole tour, as a newcomer takes it.</summary>
public sealed class TourTests : Play
{
    static TutorialManager Tour => TutorialManager.Instance!;

    static void Begin()
    {
        Start.Run(atTitle: true);
        Step();
        Step();
        Click("Accept");
        Step(seconds: 4.2f);
        Click("PlayOfflineButton");
        Step(seconds: 1.5f);
    }

    [Theory]
    [InlineData(Pupil.Hand.Keys)]
    [InlineData(Pupil.Hand.Mouse)]
    [InlineData(Pupil.Hand.Gamepad)]
    public void A_newcomer_goes_from_the_title_to_the_last_line(Pupil.Hand hand)
    {
        Input.HasGamepad = hand == Pupil.Hand.Gamepad;
        Begin();
        Click("OfferTakeBtn");
        Step();
        var pupil = new Pupil(hand);
        while (Tour.IsRunning)
        {
            string step = Tour.Step?.id ?? "";
            Assert.True(pupil.PlayStep(patience: 60), $"{step} never ends");
        }
        Assert.True(TutorialState.IsComplete);
        Assert.Equal(2500, MetaProgression.Instance!.permanentCores);
    }
}
