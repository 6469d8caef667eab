namespace Tools;

/// <summary>A beginner's first run, every five seconds a picture, up to his death and the results.</summary>
sealed class Story : Shot
{
    const int MOST_PICTURES = 100;

    protected override void Build()
    {
        Start.Run();
        Step(0.1f);
        World.Find<TrainingChest>()?.Object.Destroy();          // a player who finds it is no beginner any more
        World.Add(new Beginner());
    }

    protected override void Play()
    {
        int i = 0;
        for (; i < MOST_PICTURES && GameManager.Instance!.IsRunOn; i++)
        {
            Take($"{i * 5:000}s");
            Step(5);
        }
        foreach (int seconds in (ReadOnlySpan<int>)[0, 2, 5, 10])
        {
            Take($"{i * 5:000}s-end{seconds}");
            Step(5);
        }
    }
}
