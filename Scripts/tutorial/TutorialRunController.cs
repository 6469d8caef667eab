namespace Game;

/// <summary>The scripted first run, and what it forbids or grants while it lasts. Its script is not there yet.</summary>
public sealed partial class TutorialRunController : Service<TutorialRunController>
{
    public static bool IsActive => Instance != null;
    public static bool TreeCannotDie => IsActive;
    public static bool TreeAutoAttackSuppressed => IsActive;

    public static bool MovementLocked => false;
    public static bool AttackLocked => false;
    public static bool PlayerDamageBlocked => false;
    public static bool SureHitActive => false;
    public static bool TreeDamageAllowed => false;
    public static bool TreeHealAllowed => false;
    public static bool AutoCollectSuppressed => false;
    public static bool RunXpSuppressed => false;
    public static bool PotionPickupBlocked => false;

    /// <summary>The lesson in which one learns to drink; the game stands still around it.</summary>
    public static bool PotionPulseActive => false;
    public static bool StatXpSuppressed(int stat) => false;
    public static bool SampleSuppressedFor(BaseEnemyAI enemy) => false;

    public int killCount => 0;

    public static TutorialRunController Begin(WaveManager? waveManager)
    {
        Instance?.Object.DestroyNow();
        return World.Add(new TutorialRunController());
    }

    public void End() => Object.Destroy();
    public void NotifyBoxBroken() { }
    public void NotifyDodge() { }
    public void NotifyPotionUsed() { }
}
