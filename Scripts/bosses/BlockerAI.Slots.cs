using static Game.Lattice;

namespace Game;

// How it keeps to a place in a cage or fence, and locks there.
public partial class BlockerAI
{
    bool locked, wallsDown;
    float wallsBackAt;

    /// <summary>Stands in the Guardian's way, as nobody walks through a cube that holds a wall.</summary>
    SceneObject Post => field ??= Object["Post"];

    public bool HasSlot => slot.IsClaimed;
    public bool IsInCage => slot.Formation is BlockerCage;
    public bool IsInFence => slot.Formation is BlockerFence;
    public bool IsLocked => locked;

    /// <summary>Others may lean their walls on it.</summary>
    public bool HoldsWalls => locked && !wallsDown && !IsLeaping && IsAlive();

    public bool HoldsSlot => slot.IsHeld && IsAlive();
    public int SlotIn(BlockerFormation where) => slot.In(where);
    public bool Shuns(BlockerFormation where, int number) => slot.Shuns(where, number);

    public void SetSlot(BlockerFormation? where, int number)
    {
        slot.Claim(where, number);
        path.Forget();
    }

    /// <summary>A cage needs it more than whatever it did.</summary>
    public void TakeCorner(BlockerCage cage, int corner)
    {
        if (locked) ReleaseTrapSlot();
        if (job != BlockerJob.Box) BeginJob(BlockerJob.Box);
        SetSlot(cage, corner);
        settleTimer = 0;
    }

    public void ShunSlot()
    {
        slot.Shun();
        ReleaseTrapSlot();
    }

    void ReleaseTrapSlot()
    {
        bool wasLocked = locked;
        if (wasLocked && !IsInFence) SFXManager.Instance?.PlayPitched(SFXType.UIClick, 0.4f, 0.7f);
        SetSlot(null, -1);
        locked = false;
        if (wasLocked) ApplyStillArmour();
    }

    /// <summary>Free to take a corner of the cage.</summary>
    public bool IsWillingToCage => IsAlive() && StopsNearPlayer && !siegingTree && !slot.IsShimmying && !(locked && IsInCage) && InTheFight();

    /// <summary>The others wait for it to take its corner.</summary>
    public bool IsOnItsWay => IsAlive() && StopsNearPlayer && !siegingTree && !locked && !IsInFence;

    // ---- in each frame in which it rests ----

    BlockerJob JobOfSlot => IsInCage ? BlockerJob.Box : BlockerJob.Drain;

    /// <summary>Keeps to a place that suits its job, as long as that exists.</summary>
    void KeepSlot(SceneObject? target)
    {
        bool canBuild = StopsNearPlayer && !siegingTree;
        if (HasSlot && (slot.IsLost || job != JobOfSlot || IsInCage && !canBuild)) ReleaseTrapSlot();
        if (canBuild && job == BlockerJob.Box && target != null) BlockerCage.BuildAround(target, this);
        if (WantsFence && !HasSlot) BlockerFence.Build(edgeLength);
    }

    public bool WantsFence => StopsNearPlayer && TreeHealth.Instance?.IsAlive() == true && job == BlockerJob.Drain;

    void HoldSlot()
    {
        if (wallsDown && wallsBackAt > 0 && Time.Now >= wallsBackAt) RaiseWallsAgain();
        if (slot.Formation is BlockerFence fence) drain.DrainTheTree(fence);
        ApplyStillArmour();
    }

    // ---- locked ----

    void BeginShimmy()
    {
        gravityTipping = false;
        if (!slot.BeginShimmy()) LockIntoTrap();
    }

    void UpdateShimmy()
    {
        if (!slot.UpdateShimmy()) LockIntoTrap();
    }

    void LockIntoTrap()
    {
        locked = true;
        path.Forget();
        charge.Cancel();
        if (currentTarget.Now is { } target) LookTowards(SnapToAxis(target.Position - Position));
        if (!Balance.blockerTrapLocks) return;
        if (wallsDown) wallsBackAt = Time.Now + MathF.Max(0, Balance.blockerLeapRecoverySeconds);
        else PlayLockCue();
        ApplyStillArmour();
    }

    void PlayLockCue()
    {
        Flash(Color.White, seconds: 0.12f);
        SFXManager.Instance?.PlayPitched(SFXType.UIClick, IsInFence ? 0.22f : 0.5f, 1.35f);
        Pop(0.22f, seconds: 0.18f);
    }

    /// <summary>After its smash it lies open until it is back in its corner and has caught its breath.</summary>
    public void LowerWalls()
    {
        (locked, wallsDown, boxTurnDone) = (false, true, true);
        wallsBackAt = 0;
        Rest();
        ApplyStillArmour();
    }

    void RaiseWallsAgain()
    {
        (wallsDown, wallsBackAt) = (false, 0);
        PlayLockCue();
        if (job == BlockerJob.Box && boxTurnDone) FinishJob();
    }
}
