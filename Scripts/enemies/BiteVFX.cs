namespace Game;

/// <summary>A jaw that snaps shut where an enemy bites.</summary>
public sealed class BiteVFX : Component, IPoolable
{
    const float OPEN = 0.35f, CROSSED = -0.03f, RESTING = 0.02f;        // of each jaw from the middle
    const float SNAP_SECONDS = 0.1f, SETTLE_SECONDS = 0.15f, SHRINK_SECONDS = 0.2f;

    static readonly Mesh jaw = BuildJaw();
    static readonly Material bone = new(Surface.Solid) { Role = Role.Character, Ink = Palette.Wine, InkWidth = 1.5f, Lift = 0.5f, CastsShadow = false };

    readonly SceneObject
        upperJaw = new("UpperJaw", new MeshRenderer(jaw, bone)),
        lowerJaw = new("LowerJaw", new MeshRenderer(jaw, bone)) { LocalRotation = Maths.Euler(0, 0, 180) };

    protected override void OnCreate() => Object.Add(upperJaw, lowerJaw);

    public static void Spawn(Vector3 position, Vector3 forward, float scale)
    {
        var bite = PoolManager.Take<BiteVFX>().Object;
        (bite.Position, bite.Rotation, bite.LocalScale) = (position, Maths.Look(forward), new(scale));
        bite.Active = true;
        var jaws = bite.Get<BiteVFX>()!;
        jaws.Run(jaws.Snap(scale));
        SFXManager.Instance?.PlayPitched(SFXType.PunchHit, 0.25f, 1.6f);
    }

    Routine Snap(float scale)
    {
        yield return Seconds(SNAP_SECONDS, part => Open(float.Lerp(OPEN, CROSSED, part * part * part)));
        HitEffectManager.Instance?.SpawnBite(Position);
        yield return Seconds(SETTLE_SECONDS, part => Open(float.Lerp(CROSSED, RESTING, part)));
        yield return Seconds(SHRINK_SECONDS, part => Object.LocalScale = new(scale * (1 - part)));
        Object.Release();
    }

    void Open(float height) => (upperJaw.LocalPosition, lowerJaw.LocalPosition) = (new(0, height, 0), new(0, -height, 0));

    /// <summary>Two fangs and three teeth, pointing down out of the gum.</summary>
    static Mesh BuildJaw()
    {
        var builder = new MeshBuilder { Paint = Palette.Danger };
        builder.Ball(new(0, 0.02f, 0.02f), new(0.25f, 0.05f, 0.06f), 10, 5);
        foreach (var (x, z, wide, height, lean) in ((float, float, float, float, float)[])
        [
            (-0.18f, 0.05f, 0.055f, 0.22f, -10), (0.18f, 0.05f, 0.055f, 0.22f, 10),
            (-0.08f, 0.05f, 0.04f, 0.1f, 0), (0, 0.06f, 0.04f, 0.12f, 0), (0.08f, 0.05f, 0.04f, 0.1f, 0),
        ])
        {
            var tooth = new MeshBuilder { Paint = Palette.Ivory };
            tooth.Lathe(7, [new(0, -height), new(wide * 0.6f, -height * 0.5f), new(wide, 0), new(0, 0)]);
            builder.Append(tooth.Build(), Matrix4x4.CreateFromQuaternion(Maths.Euler(0, 0, lean)) * Matrix4x4.CreateTranslation(x, 0, z), Color.White);
        }
        return builder.Build();
    }
}
