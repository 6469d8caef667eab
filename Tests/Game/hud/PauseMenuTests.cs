namespace Tests;

public class PauseMenuTests : Play
{
    readonly PauseManager pause;

    public PauseMenuTests()
    {
        pause = World.Add(new PauseManager());
        World.Add(new GameInputManager());
        World.Add(new PauseMenuUI());
        Step();
    }

    static bool IsOpen => World.Find("PauseOverlay") != null;

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadStart)]
    public void One_key_opens_and_closes_it(Key key)
    {
        foreach (bool isOpen in (bool[])[true, false, true])
        {
            Tap(key);
            Step();
            Assert.Equal((isOpen, isOpen), (IsOpen, PauseManager.IsPaused));
            Step(seconds: 0.2f);
            Assert.Equal(isOpen, IsOpen);
        }
    }

    [Fact]
    public void It_stays_closed_while_something_else_holds_the_game()
    {
        pause.PushPause("levelUp");
        Tap(Key.Escape);
        Input.ReleaseAll();
        Step();
        App.GoToBackground(true);
        App.GoToBackground(false);
        Assert.False(IsOpen);
        pause.PopPause("levelUp");
        Tap(Key.Escape);
        Step();
        Assert.True(IsOpen);
    }

    [Theory]
    [InlineData(true,  "(Ends the run: you keep 50% of its cores\nand 20% of its new levels)")]
    [InlineData(false, "(Ends the run: you keep 20% of its new levels)")]
    public void It_tells_what_giving_up_costs(bool isSignedIn, string price)
    {
        if (isSignedIn) World.Add(new WalletManager()).StartSession("wallet", new() { token = "token" });
        World.Add(new RunLedger()).ResetForNewRun();
        PauseMenuUI.Instance!.Show();
        Assert.Equal(price, Read("MainMenuSubtitle"));
    }

    [Fact]
    public void What_is_set_in_it_is_kept()
    {
        PauseMenuUI.Instance!.Show();
        Step();
        Assert.Equal("100%", Read("SfxValue"));
        Click("SfxSlider");
        Step();
        Assert.Equal(("50%", 0.5f), (Read("SfxValue"), SettingsAudio.SfxVolume));
        Click("ResumeBtn");
        Step();
        Assert.Equal((false, false), (IsOpen, PauseManager.IsPaused));
    }

    [Fact]
    public void A_gamepad_gives_the_run_up()
    {
        World.Add(new WaveManager());
        var game = World.Add(new GameManager());
        Step(seconds: 2);
        Tap(Key.PadStart);
        Step(seconds: 0.3f);
        for (int i = 0; i < 2; i++)
        {
            Tap(Key.PadDown);
            Step(seconds: 0.3f);
        }
        Tap(Key.PadSouth);
        Step(seconds: 2);
        Assert.True(game.GetLastRunResult().wasAbandoned);
        Assert.Equal((false, "YOU LEFT EARLY"), (IsOpen, Read("Title")));
    }
}
