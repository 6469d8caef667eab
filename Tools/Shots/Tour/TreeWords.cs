namespace Tools;

/// <summary>What the Great Tree tells a player who comes to defend it.</summary>
sealed class TreeWords : Shot
{
    protected override void Build()
    {
        Start.Run();
        Step();
    }

    protected override void Play()
    {
        World.Add(new TreeVoice());
        GameManager.Instance!.StartRun(0, isContinue: false, skipBossAtEntry: false);
        Step(4);
        Take("typing");
        Step(4);
        Take("told");
        Step(22);
        TakeLarge("roots");
    }
}
