using System.Text.Json;

namespace Tests;

/// <summary>Nothing that was earned is ever lost: what lies on the disk when the program is killed.</summary>
public class KeepingTests : Play
{
    readonly string file = Path.Combine(Directory.CreateTempSubdirectory("keeping").FullName, "store.json");

    protected override void CleanUp() => Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);

    Dictionary<string, float> OnTheDisk()
    {
        Store.Finish();
        return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllText(file))!
            .Where(it => it.Value.ValueKind == JsonValueKind.Number).ToDictionary(it => it.Key, it => it.Value.GetSingle());
    }

    [Fact]
    public void A_run_that_ended_leaves_its_levels_together_with_their_points()
    {
        Store.Open(file);
        Start.Run();
        Step(seconds: 1.2f);
        ExperienceSystem.Instance!.GainXP(ExperienceSystem.Instance.XPRequiredForNextLevel);
        PauseManager.Instance!.ForceUnpause();          // from the cards
        PlayerHealth.Local!.TakeDamage(10_000);
        Step();
        var kept = OnTheDisk();
        Assert.Equal((1, 1), (kept["meta_creditedLevel"], kept["pUnspent"]));
    }

    [Fact]
    public void What_grew_with_every_blow_is_kept_after_the_wave()
    {
        Store.Open(file);
        (Balance.waveTest.enemyBenchEnabled, Balance.waveTest.enemyBenchEnemy, Balance.waveTest.enemyBenchCount) = (true, EnemySlotKind.Hunter, 1);
        World.Add(new PoolManager());
        var stats = World.Add(new PlayerStats());
        var waves = World.Add(new WaveManager());
        Step();
        bool isOver = false;
        waves.OnWaveComplete += _ => isOver = true;
        waves.StartNewRun(0, skipBossAtEntry: false);
        for (int frames = 0; frames < 3600 && !isOver; frames++)
        {
            stats.AddStatXP(StatType.STR, 0.001f);
            foreach (var enemy in BaseEnemyAI.ActiveEnemies) enemy.TakeDamage(1e6f);
            Step();
        }
        float experience = stats.GetStatXPPercent(0) * stats.GetStatXPRequired(0);
        Assert.Equal(experience, OnTheDisk()["statXP_0"], 0.001f);
    }

    [Fact]
    public void A_player_who_plays_while_nothing_reaches_the_disk_is_told_between_runs_until_it_does()
    {
        (Log.Write, Log.ThrowsErrors) = (_ => { }, false);
        Store.Open(file);
        Directory.CreateDirectory(file + ".new");               // so nothing can be written there
        TutorialState.MarkComplete();
        Start.Run(atTitle: true);
        Step();
        Step();
        Wait();
        Assert.Contains("Nothing is being saved", Read("Unsaved"));
        Click("PlayOfflineButton");
        Step(seconds: 1.5f);
        Assert.NotNull(World.Find("Unsaved"));
        Click("DefendBtn");
        Step(seconds: 1.2f);
        Assert.Null(World.Find("Unsaved"));                  // he has other worries
        PlayerHealth.Local!.TakeDamage(10_000);
        Wait();
        Assert.NotNull(World.Find("Unsaved"));
        Directory.Delete(file + ".new");
        Wait();
        Assert.Null(World.Find("Unsaved"));

        static void Wait()
        {
            Step(seconds: 6);
            Store.Finish();
            Step();
        }
    }
}
