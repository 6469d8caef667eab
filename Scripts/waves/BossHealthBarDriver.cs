namespace Game;

/// <summary>Keeps a boss's health bar over him, and takes it away with him.</summary>
/// <param name="height">above him; for a steady one, above the ground</param>
public sealed class BossHealthBarDriver(BaseEnemyAI boss, WorldSpaceHealthBar bar, float height, bool isSteady) : Component
{
    const float HIGHEST = 0.8f;         // part of the screen that the run display leaves free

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
        Position = BringIntoView(there.Position with { Y = isSteady ? height : there.Position.Y + height });
        bar.SetHealth(there.GetHealthPercentage(), 1);
    }

    /// <summary>Whoever stands at a tall boss's feet sees his health too.</summary>
    static Vector3 BringIntoView(Vector3 place)
    {
        while (place.Y > 1 && Camera.Main?.ToScreen(place).Y > HIGHEST * Canvas.ScreenSize.Y) place.Y -= 0.2f;
        return place;
    }
}
