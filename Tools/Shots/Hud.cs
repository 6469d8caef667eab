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

        Strike(0.35f);
        Step(0.05f);
        Take("blow");
        Step(0.25f);
        Take("trail");

        Step(1);
        Strike(0.45f);
        ExperienceSystem.Instance!.GainXP(ExperienceSystem.Instance.XPRequiredForNextLevel + 20);
        Step(0.15f);
        Take("danger");
    }

    /// <param name="part">of all their health</param>
    static void Strike(float part)
    {
        PlayerHealth.Local!.TakeDamage(part * PlayerHealth.Local.maxHealth);
        TreeHealth.Instance!.TakeDamage(part * TreeHealth.Instance.maxHealth);
    }
}
