namespace Game;

// A new power, and the way home.
public sealed partial class TutorialRunController
{
    // ---- a new power ----

    /// <summary>The only level of this run.</summary>
    public static void GrantDeliberateLevel()
    {
        ExperienceSystem.Instance?.GrantTutorialLevel();
        DamageNumbers.SpawnStatUp(Guardian + Vector3.UnitY * 2.5f, "LEVEL UP!");
        SFXManager.Instance?.Play(SFXType.LevelUp, 0.6f);
    }

    public static void BeginDeliberateLevelUp() =>
        AttackSlotManager.Instance?.ShowTutorialAttackChoice(AttackType.Lightning, AttackType.Gravity, AttackType.Light);

    public bool DeliberateLevelUpDone => LevelUpUI.Instance is not { IsShowing: true };

    // ---- the way home ----

    public bool Extracted { get; private set; }

    public void RevealPortalHome()
    {
        BossPortal.Instance?.ShowPortals(waves.Now?.CurrentWave ?? 1, extractOnly: true);
        IsometricCameraFollow.Instance?.FocusOn(BossPortal.Instance?.ExtractPortalTransform, FOCUS_SECONDS, fromAfar);
    }
}
