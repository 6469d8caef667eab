namespace Game;

/// <summary>Where the program hands over to the game.</summary>
public static class Start
{
    public static void Run()
    {
        LocalAccountReset.WipeOnVersionChange(App.Version);
        ArenaScene.Prepare();
        World.LoadScene(BuildScene);
        ClientVersionGate.Boot();
    }

    static void BuildScene()
    {
        foreach (var service in (ReadOnlySpan<Component>)
        [
            new ResourceManager(), new ExperienceSystem(), new WaveManager(), new RoamerPopulation(), new QuestSystem(),
            new MusicManager { titleMusic = Resources.Load<AudioClip>("Music/Title") }, new DamageNumbers(), new NetworkIndicator(),
        ])
            World.Add(service);
        ArenaScene.Build();
        World.Add(new Canvas("UICanvas", order: 200, new RunHUD(), new AttackSlotUI(), new LevelUpUI()) { HeightWeight = 1 });
        World.Add(new GameManager());
        if (Balance.debugShowResultsOnBoot) World.Add(new DebugResultsBoot());
    }
}
