using static Game.Lattice;

namespace Game;

// The place in a cage or fence that it claims, shuffles into and locks at.
public partial class BlockerAI
{
    const float REACHED = 0.9f, SEATED = 0.06f;             // edges from the place: it shuffles in; it is there
    const float SHUN_SECONDS = 6;

    Ref<BlockerFormation> formation, shunned;
    int mySlot = -1, shunnedSlot = -1;
    float shunSlotUntil;
    bool holdsSlot, locked, shimmying;
    Vector3 shimmyFrom, shimmyTo;
    float shimmyProgress;
    bool wallsDown;
    float wallsBackAt;

    /// <summary>Stands in the Guardian's way, as nobody walks through a cube that holds a wall.</summary>
    SceneObject Post => field ??= Object["Post"];

    public bool HasSlot => mySlot >= 0;
    public bool IsInCage => HasSlot && formation.Now is BlockerCage;
    public bool IsInFence => HasSlot && formation.Now is BlockerFence;
    public bool IsLocked => locked;

    /// <summary>Others may lean their walls on it.</summary>
    public bool HoldsWalls => locked && !wallsDown && !IsLeaping && IsAlive();

    /// <summary>It has been there since it claimed the place, and nobody else can take it.</summary>
    public bool HoldsSlot => holdsSlot && IsAlive();

    /// <returns>−1 when it claims no place there</returns>
    public int SlotIn(BlockerFormation where) => formation.Now == where ? mySlot : -1;

    public bool Shuns(BlockerFormation where, int slot) => slot == shunnedSlot && shunned.Now == where && Time.Now < shunSlotUntil;

    /// <summary>A place held before is free for others.</summary>
    public void SetSlot(BlockerFormation? where, int slot)
    {
        (formation, mySlot, holdsSlot, shimmying) = (where, slot, false, false);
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

    /// <summary>Leaves it to others for a while.</summary>
    public void ShunSlot()
    {
        (shunned, shunnedSlot, shunSlotUntil) = (formation, mySlot, Time.Now + SHUN_SECONDS);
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
    public bool IsWillingToCage => IsAlive() && StopsNearPlayer && !siegingTree && !shimmying && !(locked && IsInCage) && InTheFight();

    /// <summary>The others wait for it to take its corner.</summary>
    public bool IsOnItsWay => IsAlive() && StopsNearPlayer && !siegingTree && !locked && !IsInFence;

    // ---- in each frame in which it rests ----

    /// <summary>Keeps to a place that suits its job, as long as that exists.</summary>
    void KeepSlot(SceneObject? target)
    {
        bool isBuilding = job == BlockerJob.Box && !siegingTree && StopsNearPlayer;
        if (HasSlot && (formation.Now is not { } where || where.IsTaken(mySlot, this) || (IsInCage ? !isBuilding : job != BlockerJob.Drain))) ReleaseTrapSlot();
        if (isBuilding && target != null) BlockerCage.BuildAround(target, this);
        if (WantsFence && !HasSlot) BlockerFence.Build(edgeLength);
    }

    public bool WantsFence => StopsNearPlayer && TreeHealth.Instance?.IsAlive() == true && job == BlockerJob.Drain;

    void HoldSlot()
    {
        if (wallsDown && wallsBackAt > 0 && Time.Now >= wallsBackAt) RaiseWallsAgain();
        if (formation.Now is BlockerFence fence) drain.DrainTheTree(fence);
        ApplyStillArmour();
    }

    // ---- shuffling in ----

    void BeginShimmy()
    {
        var place = formation.Now!.SlotPosition(mySlot) with { Y = RestHeight };
        (holdsSlot, gravityTipping) = (true, false);
        if (Apart(Position, place) < SEATED * edgeLength)
        {
            Position = place;
            LockIntoTrap();
            return;
        }
        (shimmying, shimmyProgress, shimmyFrom, shimmyTo) = (true, 0, Position, place);
        SFXManager.Instance?.Play(SFXType.StoneHit, 0.25f);
    }

    /// <summary>Grinding from side to side, less and less.</summary>
    void UpdateShimmy()
    {
        shimmyProgress = MathF.Min(1, shimmyProgress + Time.Delta / MathF.Max(0.05f, Balance.blockerShimmySeconds));
        var aside = Vector3.Cross((shimmyTo - shimmyFrom).Direction(), Vector3.UnitY);
        float shake = MathF.Max(0, Balance.blockerShimmyShake) * edgeLength * (1 - shimmyProgress) * MathF.Sin(8 * MathF.PI * shimmyProgress);
        Position = Vector3.Lerp(shimmyFrom, shimmyTo, Maths.Smoothstep(shimmyProgress)) + aside * shake;
        if (shimmyProgress < 1) return;
        shimmying = false;
        LockIntoTrap();
    }

    // ---- locked ----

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
        (locked, wallsDown, wallsBackAt, boxTurnDone) = (false, true, 0, true);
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
