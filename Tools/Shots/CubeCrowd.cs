namespace Tools;

/// <summary>Sixty cubes and their king, all with their own minds: <c>./dev time cubecrowd</c> tells what they cost.</summary>
sealed class CubeCrowd : DangerShot
{
    protected override void Build()
    {
        base.Build();
        Balance.godMode = true;
        PlayerController3D.Instance!.Position = new(-8, 1, -18);
        Send("BlockerKing", Guardian + new Vector3(-16, 0, -14), 6.5f);
        for (int i = 0; i < 60; i++) Send("Blocker", Guardian + Maths.Around(i * 2.39996f, 10 + MathF.Sqrt(i) * 3), EDGE);
    }

    protected override void Play()
    {
        for (int i = 0; i < 5; i++)
        {
            Step(seconds: 3);
            Take($"{i}");
        }
    }
}
