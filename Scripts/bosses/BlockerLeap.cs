using static Game.Lattice;

namespace Game;

/// <summary>A cube's leap out of its corner: it rises, drifts over the Guardian, falls, and lies there open.</summary>
sealed class BlockerLeap(BlockerAI cube)
{
    enum LeapStep { Rise, Hang, Fall }

    static readonly Color warning = new(1, 0.35, 0.15, 0.3);

    LeapStep leapStep;
    float leapStepPassed;                       // seconds; a stun halts them
    Vector3 leapFrom, leapTo;                   // its middle before and after
    bool leapHitSpent, leapDrifted;
    Ref<SceneObject> leapMarker;

    static float SecondsOf(LeapStep step) => MathF.Max(0.05f, step switch
    {
        LeapStep.Rise => Balance.blockerLeapRiseSeconds,
        LeapStep.Hang => Balance.blockerLeapHangSeconds,
        _             => Balance.blockerLeapFallSeconds,
    });

    float Apex => cube.edgeLength * MathF.Max(0.2f, Balance.blockerLeapHeightEdges);
    float SmashHalfWidth => cube.edgeLength * MathF.Max(0.1f, Balance.blockerLeapSmashHalfEdges);
    public bool CanBeHit => cube.IsLeaping && !leapHitSpent;
    public bool CanDrift => !leapDrifted;

    /// <returns>where it comes down</returns>
    public Vector3 Begin(BlockerCage cage, SceneObject player)
    {
        var place = cube.BesideTree(cage.ClampInside(player.Position)) with { Y = cube.Position.Y };
        (leapFrom, leapTo) = (cube.Position, place);
        leapHitSpent = leapDrifted = false;
        Enter(LeapStep.Rise);
        float seconds = SecondsOf(LeapStep.Rise) + SecondsOf(LeapStep.Hang) + SecondsOf(LeapStep.Fall);
        leapMarker = World.Add(new SceneObject("BlockerSmashSquare", new CombatCleanupTag(),
            new GroundMark(MarkForm.Square, SmashHalfWidth, SmashHalfWidth, warning) { Seconds = seconds }) { Position = place });
        SFXManager.Instance?.Play(SFXType.StoneHit, 0.5f);
        return place;
    }

    void Enter(LeapStep step) => (leapStep, leapStepPassed) = (step, 0);

    public void Update()
    {
        cube.ApplyStillArmour();
        leapStepPassed += Time.Delta;
        float part = MathF.Min(1, leapStepPassed / SecondsOf(leapStep));
        var (place, lift, stretch) = leapStep switch
        {
            LeapStep.Rise => (leapFrom, 1 - (1 - part) * (1 - part), 1 + 0.18f * part),
            LeapStep.Hang => (Vector3.Lerp(leapFrom, leapTo, Maths.Smoothstep(part)), 1, 1),
            _             => (leapTo, 1 - part * part, 1 + 0.25f * part),
        };
        cube.Position = place + Vector3.UnitY * (Apex * lift);
        cube.ApplySquash(stretch);
        if (part < 1) return;
        if (leapStep == LeapStep.Fall) Smash();
        else Enter(leapStep + 1);
    }

    void Smash()
    {
        leapMarker.Now?.Destroy();
        cube.EndLeap();
        cube.LowerWalls();
        SFXManager.Instance?.Play(SFXType.SlamHit, 0.8f);
        HitJuice.Shake(0.22f, 0.18f);
        HitEffectManager.Instance?.SpawnHit(leapTo with { Y = 0 }, HitEffectType.Heavy, 1.4f);
        cube.Pop(0.18f, seconds: 0.22f);
        if (cube.CubeOnSquare(leapTo) is { } other) other.SlideAside(SnapToAxis(other.Position - leapTo));
        if (PlayerHealth.Local is not { } player || !player.IsAlive()) return;
        var apart = Vector3.Abs(player.Position - leapTo);
        if (MathF.Max(apart.X, apart.Z) <= SmashHalfWidth) cube.Strike(player, MathF.Max(0, Balance.blockerLeapSmashDamageMult));
    }

    /// <summary>A strong push moves its landing by a square, once.</summary>
    public void DriftLeap(Vector3 heading)
    {
        var place = leapTo + heading * cube.edgeLength;
        if (BlockerCage.Current is { } cage) place = cage.ClampInside(place);
        if (cube.SquareInsideTree(place)) return;
        (leapTo, leapDrifted) = (place, true);
        if (leapMarker.Now is { } marker) marker.Position = place;
        cube.ClaimSquare(place);
        SFXManager.Instance?.Play(SFXType.StoneHit, 0.45f);
    }

    /// <summary>Wherever it is in the air.</summary>
    public void Cancel()
    {
        leapMarker.Now?.Destroy();
        if (cube.IsLeaping) cube.EndLeap();
    }

    /// <returns>whether it was the one blow that it cannot help</returns>
    public bool SpendHit()
    {
        if (!CanBeHit) return false;
        leapHitSpent = true;
        return true;
    }
}
