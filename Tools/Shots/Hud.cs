namespace Tools;

/// <summary>The run display over a fight: at rest, at a blow, and when it gets dangerous.</summary>
sealed class Hud : Shot
{
    public override (int, int) Size => (1920, 1080);

    protected override void Build() => HeadlessRun.Begin(seed: 1, fromWave: 4);

    protected override void Play()
    {
        World.Add(new Autoplayer());
        while (WaveManager.Instance!.GetEnemiesKilledThisWave() < 6) Step(0.5f);
        (Balance.godMode, Balance.treeGodMode) = (false, false);
        ResourceManager.Instance!.AddCores(1240);
        Step(1);
        Take("fight");

        PlayerHealth.Local!.ResetHealth();
        Strike(player: 0.35f, tree: 0.35f);
        Step(0.05f);
        Take("blow");
        Step(0.25f);
        Take("trail");

        Step(1);
        PlayerHealth.Local.ResetHealth();
        Step();
        Strike(player: 0.85f, tree: 0.45f);
        Step(0.6f);
        ExperienceSystem.Instance!.GainXP(ExperienceSystem.Instance.XPRequiredForNextLevel + 20);
        Step(0.15f);
        Take("danger");
        Step(0.35f);
        Take("throb");
    }

    /// <summary>Takes a part of all their health.</summary>
    static void Strike(float player, float tree)
    {
        PlayerHealth.Local!.TakeDamage(player * PlayerHealth.Local.maxHealth);
        TreeHealth.Instance!.TakeDamage(tree * TreeHealth.Instance.maxHealth);
    }
}
