namespace Game;

/// <summary>What a blow looks like: at its brightest in the first tenth of a second, gone in less than half of one.</summary>
static partial class Effects
{
    static Node[] BasicHit() =>
    [
        new Sparks(Spark.Star, 1, 0.2f, 1.7f, Palette.Gold) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 7, (0.18f, 0.3f), (0.6f, 0.9f), Palette.Gold) { Form = Around(0.4f), StartSpeed = (5, 9), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] HeavyHit() =>
    [
        new Sparks(Spark.Wave, 1, 0.3f, 2.9f, Amber, Glow) { SizeOverLife = Sparks.Grow },
        new Sparks(Spark.Star, 1, 0.24f, 2.5f, Amber) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 10, (0.22f, 0.36f), (0.8f, 1.2f), Amber) { Form = Around(0.6f), StartSpeed = (7, 13), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] MassiveHit() =>
    [
        new Sparks(Spark.Wave, 1, 0.38f, 4.8f, Fire, Flare) { SizeOverLife = Sparks.Grow },
        new Sparks(Spark.Puff, 9, (0.35f, 0.5f), (0.8f, 1.3f), Dust, Glow, kinds: 2) { Form = Around(0.9f), StartSpeed = (5, 8), Drag = 6, StartRotation = (-40, 40) },
        new Sparks(Spark.Star, 1, 0.3f, 4, Amber) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 14, (0.28f, 0.45f), (1, 1.7f), Amber) { Form = Around(1), StartSpeed = (10, 18), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] FireHit() =>
    [
        new Sparks(Spark.Star, 1, 0.14f, 1.5f, Fire, Flare) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Flame, 8, (0.26f, 0.42f), (0.7f, 1.1f), (Fire, Ember), Flare, kinds: 2) { Form = new(EmitterForm.Cone, 0.45f, Angle: 70), StartSpeed = (2, 4.5f), Drag = 3, Gravity = -0.5f, Stretch = 0.02f },
        new Sparks(Spark.Disc, 6, (0.3f, 0.5f), (0.1f, 0.2f), Fire, Flare) { Form = Around(0.4f), StartSpeed = (3, 6), Drag = 3, Gravity = -0.4f },
    ];

    static Node[] IceHit() =>
    [
        new Sparks(Spark.Flake, 1, 0.32f, 1.7f, Frost) { StartRotation = (0, 60), Spin = 90, SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Crystal, 9, (0.26f, 0.42f), (0.6f, 1), Frost, new(0.55, 0.75, 0.8)) { Form = Around(0.4f), StartSpeed = (4, 7), Drag = 9, Stretch = 0.01f },
    ];

    static Node[] LightningHit() =>
    [
        new Sparks(Spark.Star, 1, 0.12f, 1.2f, Volt) { StartRotation = (0, 360) },
        new Sparks(Spark.Bolt, 0, (0.07f, 0.12f), (1.1f, 1.6f), Volt, kinds: 2) { Bursts = [(0, 5), (0.07f, 4), (0.14f, 3)], Form = Around(0.75f), StartSpeed = 0.5f, Stretch = 0.01f },
        new Sparks(Spark.Glint, 5, (0.15f, 0.3f), (0.3f, 0.5f), Volt) { Form = Around(0.5f), StartSpeed = (3, 6), Drag = 5 },
    ];

    static Node[] MagicHit() =>
    [
        new Sparks(Spark.Swirl, 1, 0.36f, 2, Mana, new(0.6, 0.4, 0.6)) { StartRotation = (0, 360), Spin = -700, SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Disc, 1, 0.16f, 0.8f, Mana),
        new Sparks(Spark.Glint, 7, (0.25f, 0.42f), (0.4f, 0.7f), Mana) { Form = Around(0.5f), StartSpeed = (3, 6), Drag = 6 },
    ];

    static Node[] GroundHit() =>
    [
        OnGround(
            new Sparks(Spark.Crack, 1, 0.7f, 4.6f, Color.Hex(0x5A3320), Color.Black) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
            new Sparks(Spark.Wave, 1, 0.32f, 5.4f, Dust, Glow) { SizeOverLife = Sparks.Grow }),
        Turned(new Sparks(Spark.Puff, 11, (0.35f, 0.55f), (0.7f, 1.2f), Dust, Glow, kinds: 2) { Form = Rim(1), StartSpeed = (5, 7), Drag = 5, StartRotation = (-40, 40) }),
        Rubble(9, 5),
    ];

    static Sparks Rubble(int count, float speed) => new(Spark.Chip, count, (0.45f, 0.7f), (0.2f, 0.42f), (Earth, Color.Hex(0xC9A878)), Color.Black, kinds: 2)
    {
        Form = new(EmitterForm.Cone, 0.4f, Angle: 50), StartSpeed = (speed, speed * 1.6f), Gravity = 1.8f, Spin = (-600, 600),
    };

    static Node[] SwordSlash() =>
    [
        new Sparks(Spark.Needle, 1, 0.22f, 3.2f, Palette.Blue) { StartRotation = (30, 70), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 8, (0.16f, 0.28f), (0.4f, 0.7f), Palette.Blue) { Form = Around(0.3f), StartSpeed = (5, 10), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] Electrified() =>
    [
        new Sparks(Spark.Bolt, 3, (0.06f, 0.12f), (0.7f, 1.2f), Volt, kinds: 2) { Duration = 0.7f, Rate = 34, Form = Around(0.7f), StartRotation = (0, 360) },
        new Sparks(Spark.Glint, 2, (0.12f, 0.2f), (0.3f, 0.6f), Volt) { Duration = 0.7f, Rate = 12, Form = Around(0.7f) },
    ];

    static Node[] EnemyDeath() =>
    [
        new Sparks(Spark.Thorns, 1, 0.16f, 2, Palette.Danger, Palette.Blight) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Puff, 7, (0.32f, 0.5f), (0.6f, 1), (Color.Hex(0x8E2A6B), Palette.Wine), Color.Hex(0x6A2450), kinds: 2) { Form = Around(0.4f), StartSpeed = (3, 5), Drag = 6, StartRotation = (-40, 40) },
        new Sparks(Spark.Drop, 8, (0.3f, 0.5f), (0.25f, 0.4f), Palette.Danger, Palette.Blight) { Form = Around(0.4f), StartSpeed = (4, 7), Gravity = 1, Stretch = 0.03f },
    ];
}
