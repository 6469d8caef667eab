namespace Game;

/// <summary>Whose turn it is to leap out of a cage: one after the other, with a pause in between.</summary>
sealed class LeapCycle(BlockerCage cage)
{
    static readonly int[] slamOrder = [3, 2, 1, 0];             // corners

    Ref<BlockerAI> leaper;
    bool hasBegun, isAirborne;
    int next;                                   // in that order
    float leapPhaseUntil, boxFirstLockAt;

    public void Update()
    {
        if (!IsAnyLocked())
        {
            (hasBegun, isAirborne, next) = (false, false, 0);
            leapPhaseUntil = boxFirstLockAt = 0;
            return;
        }
        if (boxFirstLockAt == 0) boxFirstLockAt = Time.Now;
        if (isAirborne && leaper.Now is { IsLeaping: true }) return;
        if (isAirborne) BeginLeapGap();
        if (!hasBegun && CageIsClosed())
        {
            hasBegun = true;
            BeginLeapGap();                     // so that he sees the cage close
        }
        if (!hasBegun || Time.Now < leapPhaseUntil) return;
        var cube = NextCornerToLeap();
        if (cube?.BeginLeap(cage) == true) (leaper, isAirborne) = (cube, true);
        else BeginLeapGap();
    }

    void BeginLeapGap() => (isAirborne, leapPhaseUntil) = (false, Time.Now + MathF.Max(0.05f, Balance.blockerLeapGapSeconds));

    bool IsAnyLocked()
    {
        foreach (var cube in BlockerAI.LiveBlockers)
            if (cube.IsAlive() && cube.IsLocked && cube.SlotIn(cage) >= 0) return true;
        return false;
    }

    /// <summary>Nobody is still on his way, or the others have waited long enough.</summary>
    bool CageIsClosed()
    {
        float longest = Balance.blockerBoxCloseTimeoutSeconds;
        if (longest > 0 && Time.Now - boxFirstLockAt > longest) return true;
        foreach (var cube in BlockerAI.LiveBlockers)
            if (cube.IsOnItsWay) return false;
        return true;
    }

    BlockerAI? NextCornerToLeap()
    {
        for (int i = 0; i < slamOrder.Length; i++)
        {
            int corner = slamOrder[next];
            next = (next + 1) % slamOrder.Length;
            if (cage.FindHolder(corner) is { HoldsWalls: true, IsSettling: true } cube) return cube;
        }
        return null;
    }
}
