namespace Tools;

/// <summary>Cubes with their own minds around a Guardian who stands still: they come, cage him, leap, and drink from the tree.</summary>
sealed class CubeFight : DangerShot
{
    static readonly int[] seconds = [1, 2, 4, 5, 6, 8, 10, 14, 20];

    protected override void Play()
    {
        Balance.godMode = true;
        GoTo(new(-4, 0, -17));
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Send("Blocker", Guardian + new Vector3(cos * (9 + i * 0.7f), 0, sin * (7 + i * 0.4f) + 2), EDGE);
        }
        float start = Time.Now;
        foreach (int second in seconds)
        {
            Step(start + second - Time.Now);
            Take($"{second:00}");
        }
    }
}
