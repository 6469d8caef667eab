namespace Game;

/// <summary>Keeps a boss's health bar over him, and takes it away with him.</summary>
/// <param name="height">above him; for a steady one, above the ground</param>
public sealed class BossHealthBarDriver(BaseEnemyAI boss, WorldSpaceHealthBar bar, float height, bool isSteady) : Component
{
    readonly Ref<BaseEnemyAI> source = boss;

    protected override void OnCreate() => boss.OnEnemyDamaged += Flash;

    void Flash(BaseEnemyAI enemy, float damage) => bar.Flash();

    protected override void OnLateUpdate()
    {
        if (source.Now is not { } there || !there.IsAlive())
        {
            Object.Destroy();
            return;
        }
        Position = there.Position with { Y = isSteady ? height : there.Position.Y + height };
        bar.SetHealth(there.GetHealthPercentage(), 1);
    }
}
