namespace Tools;

/// <summary>A fight at its height: can a player still see where he is, what hurts him and what he may take?</summary>
sealed class Storm : Shot
{
    protected override void Build()
    {
        ArenaScene.Build();
        World.Add(new PoolManager());
        World.Add(new HitEffectManager());
        var guardian = PlayerController3D.Instance!.Position with { Y = 0 };
        for (int i = 0; i < 110; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float away = 2.5f + 1.35f * MathF.Sqrt(i), width = 0.9f + i % 5 * 0.2f;
            Figures.Enemy(guardian + new Vector3(cos * 1.3f, 0, sin) * away, width, i % 4, guardian);
        }
    }

    protected override void Play()
    {
        Step(1);
        var effects = HitEffectManager.Instance!;
        var kinds = new[] { HitEffectType.Basic, HitEffectType.Heavy, HitEffectType.Fire, HitEffectType.Ice,
            HitEffectType.Lightning, HitEffectType.Magic, HitEffectType.SwordSlash, HitEffectType.Basic };
        for (int frame = 0; frame < 24; frame++)
        {
            float turn = frame * 2.4f, away = 3 + frame % 7;
            effects.SpawnHit(new(MathF.Cos(turn) * away * 1.3f, 0.8f, -15 + MathF.Sin(turn) * away), kinds[frame % kinds.Length], 1);
            if (frame == 16) effects.SpawnFireExplosion(new(0, 1, -15), 1.25f);
            if (frame % 6 == 0) effects.SpawnEnemyDeathBurst(new(MathF.Sin(turn) * away, 0.5f, -15 + MathF.Cos(turn) * away));
            Step();
        }
        Take();
    }
}
