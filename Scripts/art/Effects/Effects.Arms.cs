namespace Game;

/// <summary>What weapons, spells and moments of glory show beside their hits.</summary>
static partial class Effects
{
    static Node[] RockImpact() =>
    [
        OnGround(new Sparks(Spark.Wave, 1, 0.28f, 3.4f, Dust, Glow) { SizeOverLife = Sparks.Grow }),
        new Sparks(Spark.Splash, 1, 0.14f, 2, Dust) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        Turned(new Sparks(Spark.Puff, 8, (0.3f, 0.5f), (0.6f, 1), Dust, Glow, kinds: 2) { Form = Rim(0.5f), StartSpeed = (4, 6), Drag = 5, StartRotation = (-40, 40) }),
        Rubble(10, 4),
    ];

    /// <summary>Two metres wide; it runs along z.</summary>
    static Node[] TidalWaveFront() =>
    [
        new Sparks(Spark.Flame, 10, (0.28f, 0.4f), (0.8f, 1.2f), (Water, Palette.Spirit), kinds: 2) { Rate = 50, Form = new(EmitterForm.Edge), StartSpeed = (0.5f, 1.5f), SizeOverLife = Twinkle },
        new Sparks(Spark.Disc, 6, (0.25f, 0.5f), (0.12f, 0.3f), Palette.Spirit) { Rate = 30, Form = new(EmitterForm.Edge), StartSpeed = (2, 4), Gravity = 1 },
    ];

    /// <summary>A pool about 7.5 metres square.</summary>
    static Node[] TidalWaveWall() =>
    [
        OnGround(
            Lasting(Spark.Disc, 7.5f / 0.9f, Water with { A = 0.7f }, Color.Hex(0x103050)),
            new Sparks(Spark.Ring, 1, 0.9f, 6.5f, Palette.Spirit) { Duration = 0.5f, SizeOverLife = Sparks.Grow }),
        new Sparks(Spark.Disc, 0, (0.3f, 0.6f), (0.2f, 0.5f), Palette.Spirit) { Rate = 14, Form = new(EmitterForm.Cone, 3.2f, Angle: 5), StartSpeed = (0.5f, 1.5f), SizeOverLife = Twinkle },
    ];

    /// <summary>Its user spins it once around.</summary>
    static Node[] AxeSlash360() =>
    [
        OnGround(
            new Sparks(Spark.Sweep, 1, 0.55f, 5 / RIM_OF_RING, Amber),
            new Sparks(Spark.Ring, 1, 0.5f, 5 / RIM_OF_RING, Amber, Glow)),
    ];

    static Node[] LightBeamLine() => [new LineRenderer(beam) { Width = 0.25f, TileLength = 3, HasRoundCaps = true }];

    static readonly Material beam = new(Surface.Glow) { Name = "LightBeam", Blend = Blend.Alpha, Texture = PaintBeam(), TwoSided = true, CastsShadow = false, Color = Palette.Ivory * 1.7f };

    /// <summary>White between golden edges that waver; it repeats along the beam.</summary>
    static Texture PaintBeam()
    {
        const int WIDTH = 32, LENGTH = 128;
        var beam = new Texture(WIDTH, LENGTH) { Repeats = true };
        for (int i = 0; i < WIDTH * LENGTH; i++)
        {
            float aside = MathF.Abs((i % WIDTH + 0.5f) / WIDTH * 2 - 1), along = i / WIDTH * MathF.Tau / LENGTH;
            float core = 0.55f + 0.1f * MathF.Sin(along * 2) + 0.06f * MathF.Sin(along * 5 + 1), rim = core + 0.25f;
            var color = Color.Lerp(Palette.Gold, Color.White, Math.Clamp((core - aside) * 12, 0, 1)) with { A = Math.Clamp((rim - aside) * 12, 0, 1) };
            BitConverter.TryWriteBytes(beam.Bytes.AsSpan(i * 4), color.Packed);
        }
        return beam;
    }

    static Node[] LightBeamStart() =>
    [
        new Sparks(Spark.Star, 1, 0.12f, 1, Palette.Gold) { Duration = 0.09f, Loops = true, StartRotation = (0, 360) },
        new Sparks(Spark.Glint, 0, (0.15f, 0.25f), (0.2f, 0.4f), Palette.Gold) { Rate = 24, Loops = true, Form = Around(0.3f), StartSpeed = (1, 3) },
    ];

    static Node[] LightBeamImpact() =>
    [
        new Sparks(Spark.Star, 1, 0.13f, 1.7f, Palette.Gold) { Duration = 0.08f, Loops = true, StartRotation = (0, 360) },
        new Sparks(Spark.Needle, 0, (0.15f, 0.28f), (0.4f, 0.8f), Palette.Gold) { Rate = 50, Loops = true, Form = Around(0.3f), StartSpeed = (5, 9), Drag = 6, Stretch = 0.05f },
    ];

    /// <summary>Around the Guardian, from his feet up; it plays on while the cards lie on the table.</summary>
    static Node[] LevelUp() =>
    [
        .. Array.ConvertAll<Sparks, Node>(
        [
            new(Spark.Needle, 16, (0.5f, 1), (1, 2), Palette.Gold) { Form = new(EmitterForm.Cone, 1.2f, 0.1f, Angle: 3), StartSpeed = (3, 7), Drag = 1.5f, Stretch = 0.05f },
            new(Spark.Glint, 8, (0.5f, 1), (0.3f, 0.7f), Palette.Gold) { Duration = 0.6f, Rate = 22, Form = new(EmitterForm.Cone, 1.5f, Angle: 10), StartSpeed = (2, 5), Drag = 1, SizeOverLife = Twinkle },
        ], InRealTime),
        OnGround(
            InRealTime(new(Spark.Rune, 1, 1.1f, 4.6f, Palette.Gold, Palette.Ivory) { SizeOverLife = Burst, Spin = 60 }),
            InRealTime(new(Spark.Wave, 1, 0.4f, 6, Palette.Gold) { SizeOverLife = Sparks.Grow })),
    ];

    static Sparks InRealTime(Sparks part)
    {
        part.UsesRealTime = true;
        return part;
    }

    /// <summary>They circle above a dazed boss.</summary>
    static Node[] BossStunStars() =>
    [
        Turned(new SceneObject("Stars", new Spinner(turnsPerSecond: 0.6f),
            new Sparks(Spark.Star5, 5, 1.2f, 0.5f, Palette.Gold) { Duration = 1, Loops = true, Form = Rim(0.7f), WearOverLife = null, ColorOverLife = lasting })),
    ];
}
