using Tools;

namespace Tests;

/// <summary>The run in which one learns to play, from the program's own entry.</summary>
public sealed class FirstRunTests : Play
{
    const string HOME = "home";

    static TutorialManager Tour => TutorialManager.Get();

    /// <summary>As if all before that step were learned.</summary>
    static void Begin(int firstStep)
    {
        Start.Run();
        Step();
        Tour.StartTour([.. TutorialRunController.BuildSteps()[firstStep..], TutorialStep.Say(HOME, "You made it back.")], resume: false, canSkip: false);
        GameManager.Instance!.StartRun(0, isContinue: false, skipBossAtEntry: false);
        Step(seconds: 1.1f);
    }

    static int Stat(StatType stat) => PlayerStats.Instance!.GetPermanentStat(stat);

    [Theory]
    [InlineData(Pupil.Hand.Keys)]
    [InlineData(Pupil.Hand.Mouse)]
    [InlineData(Pupil.Hand.Gamepad)]
    public void Who_does_what_he_is_told_learns_all_and_comes_home(Pupil.Hand hand)
    {
        Input.HasGamepad = hand == Pupil.Hand.Gamepad;
        Begin(0);
        var pupil = new Pupil(hand);
        while (Tour.Step?.id != HOME)
        {
            string step = Tour.Step?.id ?? "";
            Assert.True(pupil.PlayStep(patience: 60), $"{step} never ends");
        }
        Assert.True(GameManager.Instance!.GetLastRunResult().wasExtraction);
        Assert.False(TutorialRunController.IsActive);
        Assert.Equal(2, PlayerStats.Instance!.runLevel);
        Assert.InRange(Stat(StatType.SPD), 4, 5);
        Assert.True(Stat(StatType.STR) > 0 && Stat(StatType.EVA) > 0);
    }
}
