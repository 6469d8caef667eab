namespace Game;

/// <summary>
/// At the end of each path, beyond the rim, stands something that is seen nowhere else: a gate of old stones in the north,
/// a mill in the east, a pond in the south, giant mushrooms in the west.
/// </summary>
sealed partial class Landmarks
{
    public static readonly Lazy<Batch[]> All = new(() => new Landmarks().planting.Grow());

    static readonly Material solid = new(Surface.Solid);
    static readonly Color wood = Color.Hex(0x8F5A38);

    readonly Planting planting = new(40);

    Landmarks()
    {
        RaiseStones();
        BuildMill();
        FillPond();
        GrowMushrooms();
    }

    void Put(Mesh mesh, Material material, Vector3 at, float turn = 0, float size = 1) => planting.Put(mesh, material, at, float.DegreesToRadians(turn), size);
}
