using static Game.TutorialState;

namespace Game;

// How to dodge.
public sealed partial class TutorialRunController
{
    const int DODGE_TEACH_COUNT = 3;
    const float DODGE_FROM_TREE = 16, TOO_NEAR = 8, REPLACE_SECONDS = 0.5f;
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
        var place = InArena(Guardian with { X = Tree.X + DODGE_FROM_TREE });
        if (Vector3.Distance(place, Guardian) < TOO_NEAR) place = ClearPortalPosition();
        dodgeSlime = SpawnAlone(place);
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
        if (dodgeLessonActive) TutorialDodgeMarks.Get().SetCount(++dodgeCount);
    }

    void NoteHit()
    {
        sureHitActive = false;                      // the one that he was to feel
        if (!dodgeLessonActive || Time.Now < lastSlip + HIT_REST) return;
        (dodgeCount, lastSlip) = (0, Time.Now);
        TutorialDodgeMarks.Get().Fail();
    }

    public void EndDodgeLesson()
    {
        dodgeLessonActive = attackLocked = false;
        TutorialDodgeMarks.Get().CompleteAndHide();
        FinishStatLesson();
    }
}
