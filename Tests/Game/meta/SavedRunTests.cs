namespace Tests;

public class SavedRunTests : Play
{
    DateTime now = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public SavedRunTests() => TimeUtil.Clock = () => now;

    void Pass(float seconds) => now += TimeSpan.FromSeconds(seconds);

    [Theory]
    //          seconds away, countdown then; 0: over
    [InlineData(500,  400)]
    [InlineData(900,  0)]
    [InlineData(-9000, 1200)]           // the clock was set back
    public void The_countdown_goes_on_while_the_game_is_closed(float away, float left)
    {
        var saved = World.Add(new SaveStateManager());
        saved.SaveState();
        Step(seconds: 300);
        Pass(seconds: 300);
        saved.SaveState();                              // another run does not begin it anew
        Assert.Equal(900, saved.TimeRemaining, 1f);
        saved.Object.DestroyNow();
        Pass(away);
        saved = World.Add(new SaveStateManager());
        Assert.Equal((left > 0, left > 0), (saved.IsTimerRunning, Store.Has("ZarnSaveState")));
        if (left > 0) Assert.Equal(left, saved.TimeRemaining, 1f);
    }

    [Fact]
    public void A_saved_run_that_somebody_has_changed_or_that_is_a_week_old_is_none()
    {
        var runs = World.Add(new RunSaveManager());
        runs.SaveSnapshot(new() { wave = 12 });
        Pass(7 * 86400);
        Assert.Equal(12, runs.LoadSnapshot()!.wave);
        string genuine = Store.GetText("ZarnRunSnapshot");
        Store.Set("ZarnRunSnapshot", genuine.Replace("12", "99"));
        Assert.False(runs.HasValidSnapshot());
        Store.Set("ZarnRunSnapshot", genuine);
        Assert.True(runs.HasValidSnapshot());
        Pass(1);
        Assert.Null(runs.LoadSnapshot());
        Assert.False(Store.Has("ZarnRunSnapshot"));
        runs.RestoreFromServer(genuine);                // too old as well
        Assert.False(Store.Has("ZarnRunSnapshot"));
    }

    // ---- a new version ----

    static void Progress()
    {
        World.Add(new MetaProgression()).ProcessExtraction(0, runLevel: 7);
        Store.Set("tutorial_offer_never", 1);
        Store.Set("audio.sfxVolume", 0.5f);
    }

    [Theory]
    //          server, last wallet, level after the update
    [InlineData("home",                 "wallet", 7)]
    [InlineData("https://zarn.example", "",       7)]       // a player offline has nothing there
    [InlineData("https://zarn.example", "wallet", 0)]
    public void A_new_version_takes_only_progress_that_a_server_gives_back(string backend, string wallet, int level)
    {
        Settings.Instance.BACKEND = backend;
        if (wallet != "") Store.Set("zarn_last_wallet_address", wallet);
        LocalAccountReset.WipeOnVersionChange("1.0.0");
        Progress();
        LocalAccountReset.WipeOnVersionChange("1.0.0");
        Assert.Equal(7, MetaProgression.Instance!.creditedLevel);
        LocalAccountReset.WipeOnVersionChange("1.1.0");
        Assert.Equal(level, MetaProgression.Instance.creditedLevel);
        Assert.True(Store.Has("tutorial_offer_never") && Store.Has("audio.sfxVolume"));
        LocalAccountReset.ResetAll(fullAccountReset: true);
        Assert.True(!Store.Has("tutorial_offer_never") && Store.Has("audio.sfxVolume"));
    }

    [Theory]
    //          does the server take it?, the player who comes back, is it sent after the update?
    [InlineData(200, "wallet",  false)]             // it has it already
    [InlineData(503, "wallet",  true)]
    [InlineData(503, "another", false)]
    public async Task A_run_that_the_server_never_got_survives_the_update_for_its_owner(int status, string owner, bool isSent)
    {
        var server = new ScriptedServer();
        server.Answer("save-run", status, "");
        (Settings.Instance.BACKEND, Settings.Instance.SUPABASE_ANON_KEY) = ("https://zarn.example", "key");
        var (wallet, runs) = (World.Add(new WalletManager()), World.Add(new RunSaveManager()));
        wallet.StartSession("wallet", new() { token = "token" });
        Store.Set("zarn_last_wallet_address", WalletMark.Of("wallet"));
        runs.SaveSnapshot(new() { wave = 12 });
        LocalAccountReset.WipeOnVersionChange("2.0.0");
        Assert.Null(runs.LoadSnapshot());

        wallet.StartSession(owner, new() { token = "token" });
        server.Asked.Clear();
        await RunSaveManager.FlushParkedSnapshotAsync();
        Assert.Equal(isSent, server.Asked.Any(call => call.Function == "save-run" && call.Body.Contains("\\\"wave\\\":12")));
    }
}
