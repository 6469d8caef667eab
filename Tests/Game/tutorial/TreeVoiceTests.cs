namespace Tests;

public class TreeVoiceTests : Play
{
    static void StartRun()
    {
        GameManager.Instance!.StartRun(0, isContinue: false, skipBossAtEntry: false);
        Step(seconds: 5);
    }

    [Fact]
    public void The_tree_greets_its_Guardian_once_and_falls_silent_when_a_wave_comes()
    {
        Start.Run();
        Step();
        StartRun();
        Assert.Equal("The Great Tree", Read("TreeName"));
        Assert.StartsWith("You came", Read("MessageText"));
        Step(seconds: 5);
        Assert.StartsWith("The others were cut down", Read("MessageText"));
        PauseMenuUI.Instance!.Open();
        Step(seconds: 20);
        Assert.Null(World.Find("MessageText"));
        PauseMenuUI.Instance.Resume();
        Step();
        Assert.StartsWith("The others were cut down", Read("MessageText"));
        AdvanceWaveButton.Instance!.TryAdvance();
        Step(seconds: 2);
        Assert.True(WaveManager.Instance!.IsWaveActive);
        Assert.Null(World.Find("MessageText"));
        StartRun();
        Assert.Null(World.Find("MessageText"));
    }

    [Fact]
    public void The_tree_waits_for_a_message_of_the_run_to_go_and_says_all_of_it_then()
    {
        Start.Run();
        Step();
        StartRun();
        RunNotifications.Ensure()!.Show("boss", "BOSS DEFEATED", "", Color.White, dwellSec: 10);
        Step();
        Assert.Null(World.Find("MessageText"));
        Step(seconds: 9);
        Assert.Null(World.Find("MessageText"));
        Step(seconds: 2);
        Assert.StartsWith("You came", Read("MessageText"));
        Step(seconds: 5);
        Assert.StartsWith("The others were cut down", Read("MessageText"));
    }
}
