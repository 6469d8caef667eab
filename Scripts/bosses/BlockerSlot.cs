using static Game.Lattice;

namespace Game;

/// <summary>The place in a cage or fence that a cube claims, and into which it shuffles.</summary>
public sealed class BlockerSlot(BlockerAI cube)
{
    const float REACHED = 0.9f, SEATED = 0.06f;             // edges from the place: it shuffles in; it is there
    const float SHUN_SECONDS = 6;

    Ref<BlockerFormation> formation, shunned;
    int mySlot = -1, shunnedSlot = -1;
    float shunSlotUntil;
    Vector3 shimmyFrom;
    float shimmyProgress;

    public bool IsClaimed => mySlot >= 0;
    public BlockerFormation? Formation => formation.Now;

    /// <summary>It has been there since it claimed the place, and nobody else can take it.</summary>
    public bool IsHeld { get; private set; }
    public bool IsShimmying { get; private set; }

    /// <summary>The formation is gone, or somebody else was faster.</summary>
    public bool IsLost => IsClaimed && Formation?.IsTaken(mySlot, cube) != false;

    /// <summary>On the ground.</summary>
    public Vector3 Place => Formation!.SlotPosition(mySlot);
    public bool IsReached => IsClaimed && Apart(cube.Position, Place) < REACHED * cube.edgeLength;

    /// <returns>−1 when it claims no place there</returns>
    public int In(BlockerFormation where) => Formation == where ? mySlot : -1;

    /// <summary>A place held before is free for others.</summary>
    public void Claim(BlockerFormation? where, int slot)
    {
        (formation, mySlot) = (where, slot);
        IsHeld = IsShimmying = false;
    }

    // ---- given up ----

    /// <summary>Once it has let go of it, it leaves it to others for a while.</summary>
    public void Shun() => (shunned, shunnedSlot, shunSlotUntil) = (formation, mySlot, Time.Now + SHUN_SECONDS);

    public bool Shuns(BlockerFormation where, int slot) => slot == shunnedSlot && shunned.Now == where && Time.Now < shunSlotUntil;

    /// <summary>A new life begins.</summary>
    public void Forgive() => shunnedSlot = -1;

    // ---- shuffling in ----

    /// <returns>false when it is there already</returns>
    public bool BeginShimmy()
    {
        (IsHeld, shimmyFrom, shimmyProgress) = (true, cube.Position, 0);
        IsShimmying = Apart(shimmyFrom, Place) >= SEATED * cube.edgeLength;
        if (IsShimmying) SFXManager.Instance?.Play(SFXType.StoneHit, 0.25f);
        else cube.Position = Place with { Y = cube.RestHeight };
        return IsShimmying;
    }

    /// <summary>Grinding from side to side, less and less.</summary>
    /// <returns>false once it is there</returns>
    public bool UpdateShimmy()
    {
        shimmyProgress = MathF.Min(1, shimmyProgress + Time.Delta / MathF.Max(0.05f, Balance.blockerShimmySeconds));
        var to = Place with { Y = cube.RestHeight };
        var aside = Vector3.Cross((to - shimmyFrom).Direction(), Vector3.UnitY);
        float shake = MathF.Max(0, Balance.blockerShimmyShake) * cube.edgeLength * (1 - shimmyProgress) * MathF.Sin(8 * MathF.PI * shimmyProgress);
        cube.Position = Vector3.Lerp(shimmyFrom, to, Maths.Smoothstep(shimmyProgress)) + aside * shake;
        return IsShimmying = shimmyProgress < 1;
    }
}
