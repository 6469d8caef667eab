using static Game.Lattice;

namespace Game;

/// <summary>
/// How a cube finds its way: straight along one axis of the lattice, then along the other, and around cubes that stand in
/// between. A goal that it gets no nearer to, it gives up.
/// </summary>
sealed class BlockerPath(BlockerAI cube)
{
    const float PATIENCE = 2.5f;                // seconds between two others, before it turns away

    Vector3 runAxis;
    float blockedSince;
    float progressBest = float.PositiveInfinity, progressSince;

    /// <summary>It has another goal.</summary>
    public void Forget() => (runAxis, blockedSince, progressBest) = (default, 0, float.PositiveInfinity);

    /// <summary>One square nearer, if there is a way.</summary>
    /// <param name="offset">to the goal, along the ground</param>
    public void Step(Vector3 offset)
    {
        float gap = offset.Length(), edge = cube.edgeLength;
        if (gap < 0.01f) cube.Rest();
        else if (MakingNoProgress(gap)) GiveUp();
        else
        {
            var last = runAxis;
            if (Vector3.Dot(runAxis, offset) < edge / 2) runAxis = SnapToAxis(offset);
            bool isNear = cube.HasSlot && gap < 1.5f * edge;
            if (!IsBlocked(runAxis) && (isNear || cube.QueueAhead(runAxis) < 2)) Go(runAxis);
            else if (!ShoveAside()) GoAround(offset, last);
        }
    }

    bool IsBlocked(Vector3 way) => cube.SquareBlocked(cube.SquareAhead(way));

    void Go(Vector3 way)
    {
        (runAxis, blockedSince) = (way, 0);
        cube.BeginFlip(way);
    }

    bool MakingNoProgress(float gap)
    {
        if (gap >= progressBest - 0.2f * cube.edgeLength) return Time.Now - progressSince > MathF.Max(0.5f, Balance.blockerStuckSeconds);
        (progressBest, progressSince) = (gap, Time.Now);
        return false;
    }

    void GiveUp()
    {
        if (cube.HasSlot) cube.ShunSlot();
        else cube.FinishJob();
        cube.Rest();
    }

    /// <summary>A cube that has a place to go to pushes through, unless the other is as good as there.</summary>
    bool ShoveAside()
    {
        if (!cube.HasSlot || cube.CubeOnSquare(cube.SquareAhead(runAxis)) is not { IsLocked: false } other) return false;
        if (cube.IsNearerToMySlot(other) || !other.ShoveOutOfLane(runAxis)) return false;
        blockedSince = 0;
        cube.RestFor(BlockerSlide.ShoveSeconds);
        return true;
    }

    /// <summary>On the side where it has begun to, at first on that of the goal. From a place in the fence, the only way may be back.</summary>
    void GoAround(Vector3 offset, Vector3 last)
    {
        var left = Vector3.Cross(runAxis, Vector3.UnitY);
        float turn = Vector3.Dot(left, last) is not 0 and var begun ? begun : Vector3.Dot(left, offset);
        var side = turn >= 0 ? left : -left;
        if (!IsBlocked(side)) Go(side);
        else if (!IsBlocked(-side)) Go(-side);
        else if (cube.IsBehindFence(cube.SquareAhead(side)) && !IsBlocked(-runAxis)) Go(-runAxis);
        else
        {
            if (blockedSince == 0) blockedSince = Time.Now;
            else if (cube.HasSlot && Time.Now - blockedSince > PATIENCE) cube.ShunSlot();
            cube.Rest(0.5f);
        }
    }
}
