using static Game.TutorialState;

namespace Game;

// How to dodge.
public sealed partial class TutorialRunController
{
    const int DODGE_TEACH_COUNT = 3;
    const float BACK_OFF = 4;                                          // metres
    const float REPLACE_SECONDS = 0.5f, BACK_OFF_SECONDS = 0.4f;
    const float HIT_REST = 1.2f;                    // seconds in which a second hit takes no dodge back
    const float SOFT_BLOW = 2;

    Ref<BaseEnemyAI> dodgeSlime;
    int dodgeCount;
    float lastSlip = float.NegativeInfinity;
    bool dodgeLessonActive;

    public bool DodgeLessonDone => dodgeCount >= DODGE_TEACH_COUNT;
    public bool DodgeSlimeDead => IsGone(dodgeSlime);
    public SceneObject? DodgeSlimeTransform => dodgeSlime.Now?.Object;

    public void BeginDodgeReveal()
    {
        attackLocked = true;
        SpawnDodgeSlime();
        Show(DodgeSlimeTransform);
    }

    void SpawnDodgeSlime()
    {
        dodgeSlime = SpawnAlone(Beside());
        if (dodgeSlime.Now is not { } slime) return;
        practice.Add(slime);
        slime.attackDamage = slime.touchDamage = SOFT_BLOW;
        TutorialDodgeMarks.Instance?.Slime = slime.Object;
    }

    public void BeginDodgeLesson()
    {
        (dodgeLessonActive, dodgeCount, statLesson) = (true, 0, new(StatType.EVA, GrantKeyEva));
        ReleaseRevealCamera();
        TutorialDodgeMarks.Get().Slime = DodgeSlimeTransform;
        TutorialDodgeMarks.Get().Show(DODGE_TEACH_COUNT);
        Run(KeepDodgeTarget());
    }

    Routine KeepDodgeTarget()
    {
        while (dodgeLessonActive)
        {
            if (DodgeSlimeDead) SpawnDodgeSlime();
            yield return Seconds(REPLACE_SECONDS);
        }
    }

    public void NotifyDodge()
    {
        if (!dodgeLessonActive) return;
        TutorialDodgeMarks.Get().SetCount(++dodgeCount);
        BackOff();
    }

    void NoteHit()
    {
        sureHitActive = false;                      // the one that he was to feel
        if (!dodgeLessonActive || Time.Now < lastSlip + HIT_REST) return;
        (dodgeCount, lastSlip) = (0, Time.Now);
        TutorialDodgeMarks.Get().Fail();
        BackOff();
    }

    /// <summary>After each lunge, so that he can breathe, and sees the next one coming.</summary>
    void BackOff()
    {
        if (dodgeSlime.Now is { } slime) Run(Push(slime, ((slime.Position - Guardian) with { Y = 0 }).Direction() * BACK_OFF, BACK_OFF_SECONDS));
    }

    public void EndDodgeLesson()
    {
        dodgeLessonActive = attackLocked = false;
        TutorialDodgeMarks.Get().CompleteAndHide();
        FinishStatLesson();
    }
}
