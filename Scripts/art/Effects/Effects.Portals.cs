namespace Game;

/// <summary>The two kinds of portals, round and with radius 1. The caller poses it: see <see cref="WavePortalVFX"/>.</summary>
static partial class Effects
{
    const float FOR_EVER = 100_000;         // seconds

    static Node[] RainbowSpawnPortal() => Portal(leadsHome: false, Palette.Danger, Palette.Blight,
        new Sparks(Spark.Crack, 1, FOR_EVER, 3.2f, Palette.Wine, Palette.Danger) { IsFlat = true },
        Turned(
            Rubble(14, 2.5f),
            new Sparks(Spark.Needle, 3, (0.35f, 0.6f), (1, 2), Palette.Danger, Palette.Blight)
                { Duration = 1.1f, Rate = 16, Form = new(EmitterForm.Cone, 0.45f, Angle: 10), StartSpeed = (1.5f, 4), Stretch = 0.1f, UsesRealTime = true }));

    static Node[] HomePortal() => Portal(leadsHome: true, Palette.Spirit, Color.White);

    /// <summary>All that a collapsing portal has drawn in flies apart.</summary>
    static Node[] PortalBurst() =>
    [
        new Sparks(Spark.Star, 1, 0.22f, 8, Palette.Danger, Palette.Blight) { SizeOverLife = Sparks.Pop, UsesRealTime = true },
        new Sparks(Spark.Puff, 14, (0.5f, 0.85f), (1.4f, 2.4f), (Palette.Wine, Color.Hex(0x7A2C75)), Palette.Danger * 0.3f, kinds: 2)
            { Splay = 0.8f, StartSpeed = (5, 9), Drag = 5, StartRotation = (-40, 40), UsesRealTime = true },
        new Sparks(Spark.Needle, 18, (0.5f, 0.8f), (0.5f, 1), (Palette.Wine, Color.Hex(0x5B2145)), Color.Black)
            { Form = new(EmitterForm.Sphere, 0.8f), StartSpeed = (6, 12), Drag = 1, Gravity = 1.5f, Stretch = 0.02f, UsesRealTime = true },
        new Sparks(Spark.Drop, 22, (0.4f, 0.7f), (0.3f, 0.6f), Palette.Danger, Palette.Blight)
            { Splay = 0.5f, StartSpeed = (9, 16), Drag = 4, Stretch = 0.04f, UsesRealTime = true },
    ];

    /// <summary>Droplets are born on the rim and fall into the middle.</summary>
    static Node[] Portal(bool leadsHome, Color color, Color core, params Node[] ground)
    {
        var rim = Hoop(FOR_EVER, radius: 1, color, core * 0.4f);
        (rim.Bursts, rim.UsesRealTime, rim.SizeOverLife) = ([], true, null);
        return
        [
            PortalModel.MakeMouth(leadsHome),
            PortalModel.MakeFrame(leadsHome),
            new SceneObject("Light", new PointLight(color, 9)) { LocalPosition = new(0, 0, 0.7f) },
            new SceneObject("WaveCircles", rim),
            new SceneObject("WaterSplash", Stream(Spark.Drop, 18, 0.145f, color, core)),
            new SceneObject("Droplets", Stream(Spark.Disc, 34, 0.07f, color, core)),
            new SceneObject("Ground", ground) { LocalRotation = Maths.Euler(90, 0, 0) },
        ];
    }

    static Sparks Stream(Spark shape, float rate, float size, Color color, Color core) => new(shape, 0, 1, size, color, core)
    {
        Rate = rate, Loops = true, Emits = false, UsesRealTime = true, Form = Rim(1, turn: 180) with { IsEven = false },
        SizeOverLife = static part => 1 - part, WearOverLife = null, Nearer = 1.3f,         // the mouth bulges
    };
}
