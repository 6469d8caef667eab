namespace Tools;

/// <summary>The king of the cubes with his own mind, as he comes, lands, lies open and rages.</summary>
sealed class KingFight : DangerShot
{
    protected override void Play()
    {
        Balance.godMode = true;
        GoTo(new(-24, 0, 20));
        var king = Send("BlockerKing", Guardian + new Vector3(-8, 0, 12), 6.5f);
        for (int i = 0; i < 16; i++)
        {
            Step(0.4f);
            if (i == 12) king.TakeDamage(king.maxHealth * 0.7f);
            Take($"{i:00}");
        }
    }
}
