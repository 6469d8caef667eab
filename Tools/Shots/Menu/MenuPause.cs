namespace Tools;

/// <summary>The pause in the midst of a fight, with all contracts and all loot that one can carry.</summary>
sealed class MenuPause : Fight
{
    protected override void Build() => HeadlessRun.Begin(seed: 1, fromWave: 14);

    protected override void Play()
    {
        Stage();
        Step();
        IsometricCameraFollow.Instance!.JumpToTarget();
        FullDisplay.Fill();
        Step(2.8f);
        PauseMenuUI.Instance!.Show();
        Step(0.5f);
        Take();
        TakeLarge();
        TakeAt(1440, 1080, "old");
        TakeAt(800, 1200, "tall");
    }
}
