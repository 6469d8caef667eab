namespace Game;

/// <summary>A well of gravity that reaches 8 metres: it opens, draws all together, and crushes.</summary>
static partial class Effects
{
    const float WELL_REACH = 8;

    static readonly Material heart = new(Surface.Solid) { Name = "GravityHeart", Color = new(0.05, 0.01, 0.1), CastsShadow = false };

    static Node[] GravityWell() =>
    [
        OnGround(
            Lasting(new(Spark.Pool, 1, 1, 5.6f, Gloom with { A = 0.9f }, Mana * 0.45f) { Loops = true, Nearer = 0.05f }),
            Lasting(new(Spark.Swirl, 1, 1, 6, Mana with { A = 0.85f }, Lilac * 0.5f) { Loops = true, Nearer = 0.1f }, spin: -720)),
        Inflow(WELL_REACH * 0.6f, 0.45f, new(Spark.Needle, 0, 0.45f, (0.7f, 1.2f), Mana) { Rate = 36, Loops = true, Stretch = 0.03f }),
        new SceneObject("Orb",
        [
            new GravityOrbAnimator(),
            new SceneObject("Core", new MeshRenderer(Shapes.Sphere, heart)) { LocalScale = new(1.5f) },
            new SceneObject("Halo",
                Lasting(new(Spark.Ring, 1, 1, 2, Mana, Lilac) { Loops = true }),
                Lasting(new(Spark.Ring, 1, 1, 2.7f, Mana with { A = 0.5f }, Mana) { Loops = true })),
            .. Enumerable.Range(0, 10).Select(Mote),
        ]) { LocalPosition = new(0, 1.1f, 0) },
    ];

    /// <summary>Every other one is dark and circles the other way.</summary>
    static SceneObject Mote(int i)
    {
        bool isBright = i % 2 == 0;
        var mote = ElementalVFX.MakeGlow("Mote", Shapes.Sphere, isBright ? Mana : Gloom, additive: false, isOnTop: true);
        mote.LocalScale = new(0.14f + 0.05f * (i % 3));
        mote.Add(new OrbitingMote(1.25f + 0.2f * (i % 4), 1.8f + (isBright ? 0.9f : -0.9f) * (i % 3), 0.63f * i, 0.15f * (i % 5) - 0.3f));
        return mote;
    }

    /// <summary>Over the ground into the middle.</summary>
    static Sparks Inflow(float from, float seconds, Sparks sparks)
    {
        (sparks.Form, sparks.StartSpeed) = (new(EmitterForm.Cone, from, 0.3f, Angle: 90), -from / seconds);
        return sparks;
    }

    /// <summary>A ring closes in from as far as it reaches.</summary>
    static Node[] GravityBurst() =>
    [
        Turned(Sized(Hoop(0.4f, WELL_REACH, Mana, Lilac, isThin: true), static part => 1 - 0.8f * part * part)),
        new Sparks(Spark.Star, 1, 0.2f, 3, Mana) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Glint, 12, (0.3f, 0.45f), (0.4f, 0.8f), Mana) { Splay = 0.3f, StartSpeed = (8, 13), Drag = 5 },
    ];

    static Sparks Sized(Sparks ring, Func<float, float> sizeOverLife)
    {
        ring.SizeOverLife = sizeOverLife;
        return ring;
    }

    static Node[] GravityCrush() =>
    [
        Turned(Sized(Hoop(0.35f, WELL_REACH / 2, Mana, Lilac), Sparks.Grow)),
        OnGround(
            new Sparks(Spark.Crack, 1, 0.7f, 5, Gloom, Mana * 0.4f) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop }),
        new SceneObject("Flash",
            new Sparks(Spark.Star, 1, 0.24f, 5, Mana) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
            new Sparks(Spark.Needle, 14, (0.25f, 0.4f), (0.9f, 1.6f), Mana) { Splay = 0.6f, StartSpeed = (9, 16), Drag = 7, Stretch = 0.05f })
            { LocalPosition = new(0, 0.8f, 0) },
    ];
}
