namespace Tools;

/// <summary>A King splitter bursts, then one of its children; beside it, others of every size come on.</summary>
sealed class Splitters : Shot
{
    protected override void Build()
    {
        ArenaScene.Build();
        foreach (var service in (ReadOnlySpan<Component>)[new PoolManager(), new HitEffectManager(), new HitJuice(), new DamageNumbers()]) World.Add(service);
        PoolManager.Instance!.InitEnemyPool(EnemySlotKind.Splitter, Resources.Load<Template>("Enemies/Splitter"), 24);
        PlayerController3D.Instance!.Position = new(-24, 1, 26);
        Balance.godMode = true;
    }

    protected override void Play()
    {
        Step();
        IsometricCameraFollow.Instance!.JumpToTarget();
        var king = Send(SplitterTier.King, 3.5f, 5, wave: 17);
        for (int i = 0; i < 4; i++) Send(SplitterTier.King, 6 + i * 2, -8 + i * 5, wave: 1 + i * 5);
        for (int i = 0; i < 6; i++) Send(SplitterTier.Medium, -7 - i % 2 * 3, -5 + i * 2.5f, wave: 1 + i % 4 * 5);
        for (int i = 0; i < 20; i++) Send(SplitterTier.Small, -3 + i % 5 * 0.9f, -6 + i / 5 * 0.9f, wave: 1 + i % 4 * 5);
        Step(0.8f);
        Take("coming");
        king.TakeDamage(king.maxHealth);
        PlaySplit("king");
        foreach (var enemy in BaseEnemyAI.ActiveEnemies)
            if (enemy.Object.Name.Contains("Medium_W17")) enemy.TakeDamage(enemy.maxHealth);
        PlaySplit("medium");
    }

    void PlaySplit(string who)
    {
        for (int i = 1; i <= 10; i++)
        {
            Step(0.1f);
            Take($"{who}-{i}");
        }
    }

    static SplitterAI Send(SplitterTier tier, float x, float z, int wave)
    {
        var body = PoolManager.Instance!.GetEnemy(EnemySlotKind.Splitter)!;
        var (mind, scale) = (body.Get<SplitterAI>()!, SplitterAI.GetScale(tier));
        mind.ReinitFromPool((PlayerController3D.Instance!.Position + new Vector3(x, 0, z)) with { Y = scale }, scale);
        mind.InitializeAsSplitter(wave, tier);
        mind.SetColorTier(BaseEnemyAI.GetTierForWave(wave));
        body.Active = true;
        return mind;
    }
}
