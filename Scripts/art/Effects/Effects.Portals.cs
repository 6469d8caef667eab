namespace Game;

/// <summary>The two kinds of portals, round and with radius 1. Whoever shows one poses it: see <see cref="WavePortalVFX"/>.</summary>
static partial class Effects
{
    const float FOR_EVER = 100_000;         // seconds

    static Node[] RainbowSpawnPortal() => Portal(leadsHome: false, Palette.Danger, Palette.Blight,
        new Sparks(Spark.Crack, 1, FOR_EVER, 3.2f, Palette.Wine, Palette.Danger) { IsFlat = true },
        Turned(Rubble(14, 2.5f)));

    static Node[] HomePortal() => Portal(leadsHome: true, Palette.Spirit, Color.White,
        Lasting(Hoop(1, radius: 1, Palette.Spirit, Color.White)));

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
