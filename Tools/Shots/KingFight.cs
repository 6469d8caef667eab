namespace Tools;

/// <summary>Their king, as he comes, lands, lies open and rages.</summary>
sealed class KingFight : DangerShot
{
    protected override void Play()
    {
        Balance.godMode = true;
        GoTo(new(-24, 0, 20));
        var body = Resources.Load<Template>("Enemies/BlockerKing")!.Copy();
        (body.Position, body.LocalScale) = (Guardian + new Vector3(-8, 0, 12), new(6.5f));
        var king = World.Add(body).Get<BlockerKingAI>()!;
        king.InitializeAsBoss(5);
        for (int i = 0; i < 12; i++)
        {
            Step(0.4f);
            if (i == 8) king.TakeDamage(king.maxHealth * 0.7f);
            Take($"{i:00}");
        }
    }
}
