namespace Game;

/// <summary>What a blow looks like: at its brightest in the first tenth of a second, gone in less than half of one.</summary>
static partial class Effects
{
    static Node[] BasicHit() => Blow(Palette.Gold);

    /// <summary>Only what hurts the Guardian is crimson.</summary>
    static Node[] BiteHit() => Blow(Palette.Danger);

    static Node[] Blow(Color color) =>
    [
        new Sparks(Spark.Star, 1, 0.2f, 1.7f, color) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 7, (0.18f, 0.3f), (0.5f, 0.9f), color) { Splay = 0.5f, StartSpeed = (4, 9), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] HeavyHit() =>
    [
        new Sparks(Spark.Shock, 1, 0.28f, 3, Amber, Amber * 0.7f, kinds: 2) { SizeOverLife = Sparks.Grow },
        new Sparks(Spark.Star, 1, 0.24f, 2.4f, Amber) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 10, (0.22f, 0.36f), (0.7f, 1.2f), Amber) { Splay = 0.8f, StartSpeed = (6, 13), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] MassiveHit() =>
    [
        new Sparks(Spark.Puff, 10, (0.35f, 0.5f), (0.9f, 1.3f), (Dust, Amber), Clay, kinds: 2)
            { Splay = 1.3f, StartSpeed = (4, 7), Drag = 5, StartRotation = (-40, 40) },
        new Sparks(Spark.Shock, 1, 0.34f, 4.8f, Fire, Flare, kinds: 2) { SizeOverLife = Sparks.Grow },
        new Sparks(Spark.Star, 1, 0.3f, 3.8f, Amber) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 13, (0.28f, 0.45f), (1, 1.7f), Amber) { Splay = 1.2f, StartSpeed = (9, 18), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] SwordSlash() =>
    [
        new Sparks(Spark.Needle, 1, 0.22f, 3.2f, Palette.Blue) { StartRotation = (30, 70), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 8, (0.16f, 0.28f), (0.4f, 0.7f), Palette.Blue) { Splay = 0.4f, StartSpeed = (5, 10), Drag = 8, Stretch = 0.05f },
    ];

    static Node[] FireHit() =>
    [
        new Sparks(Spark.Disc, 1, 0.14f, 1.1f, Fire, Flare) { SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Flame, 8, (0.26f, 0.42f), (0.8f, 1.2f), (Fire, Ember), Flare, kinds: 2)
            { Splay = 0.5f, StartSpeed = (2, 4), Drag = 4, Gravity = -1, Stretch = 0.02f },
        new Sparks(Spark.Disc, 6, (0.3f, 0.5f), (0.12f, 0.24f), Fire, Flare) { Splay = 0.5f, StartSpeed = (3, 7), Drag = 3, Gravity = -0.6f },
    ];

    /// <summary>Splinters of a burst arrow, and a thin ring that shows how far they fly. Its measure is 4 metres.</summary>
    static Node[] ArrowBlast() =>
    [
        Turned(Sized(Hoop(0.34f, radius: 4, Amber, Palette.Gold, isThin: true), Sparks.Grow)),
        new Sparks(Spark.Star, 1, 0.2f, 3, Palette.Gold) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Needle, 18, (0.24f, 0.36f), (1.1f, 1.8f), (Clay, Amber), Palette.Gold * 0.4f, kinds: 2)
            { Splay = 0.6f, StartSpeed = (14, 20), Drag = 6, Stretch = 0.05f },
        new Sparks(Spark.Puff, 5, (0.3f, 0.45f), (0.7f, 1), Dust, Clay) { Splay = 0.8f, StartSpeed = (2, 4), Drag = 5 },
    ];

    static Node[] IceHit() =>
    [
        new Sparks(Spark.Crystal, 8, (0.28f, 0.42f), (0.6f, 1.1f), Frost, new(0.5, 0.72, 0.8)) { Splay = 0.6f, StartSpeed = (2, 5), Drag = 9, Stretch = 0.01f },
        new Sparks(Spark.Flake, 1, 0.32f, 1.5f, Frost) { StartRotation = (0, 60), Spin = 90, SizeOverLife = Sparks.Pop },
    ];

    static Node[] LightningHit() =>
    [
        new Sparks(Spark.Star, 1, 0.12f, 1.2f, Volt) { StartRotation = (0, 360) },
        new Sparks(Spark.Bolt, 0, (0.07f, 0.11f), (1.1f, 1.7f), Volt, kinds: 2)
            { Bursts = [(0, 5), (0.07f, 4), (0.14f, 3)], Splay = 0.85f, StartSpeed = 0.5f, Stretch = 0.01f },
        new Sparks(Spark.Glint, 5, (0.15f, 0.3f), (0.3f, 0.5f), Volt) { Splay = 0.6f, StartSpeed = (3, 6), Drag = 5 },
    ];

    static Node[] MagicHit() =>
    [
        new Sparks(Spark.Swirl, 1, 0.36f, 2, Mana, Mana * 0.6f) { StartRotation = (0, 360), Spin = -700, SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Star, 1, 0.18f, 1.2f, Mana) { SizeOverLife = Sparks.Pop, Nearer = 0.6f },
        new Sparks(Spark.Glint, 7, (0.25f, 0.42f), (0.4f, 0.7f), Mana) { Splay = 0.6f, StartSpeed = (3, 6), Drag = 6 },
    ];

    /// <summary>Thorns of night that close around the struck.</summary>
    static Node[] ShadowMark() =>
    [
        OnGround(new Sparks(Spark.Pool, 1, 0.5f, 2.6f, Gloom with { A = 0.9f }, Mana * 0.6f) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop }),
        new Sparks(Spark.Thorns, 1, 0.3f, 3, Gloom, Mana * 1.1f) { StartRotation = (0, 360), Spin = 220, SizeOverLife = Close },
        new Sparks(Spark.Needle, 7, (0.24f, 0.38f), (0.9f, 1.5f), Gloom, Mana * 0.8f) { Splay = 0.7f, StartSpeed = (4, 8), Drag = 7, Stretch = 0.05f },
    ];

    /// <summary>Swells, then draws itself together.</summary>
    static float Close(float part) => part < 0.4f ? float.Lerp(0.3f, 1, part / 0.4f) : float.Lerp(1, 0.1f, (part - 0.4f) / 0.6f);

    static Node[] Electrified() =>
    [
        new Sparks(Spark.Bolt, 3, (0.06f, 0.12f), (0.8f, 1.3f), Volt, kinds: 2) { Duration = 0.7f, Rate = 40, Splay = 0.8f, StartRotation = (0, 360) },
        new Sparks(Spark.Glint, 2, (0.12f, 0.2f), (0.3f, 0.6f), Volt) { Duration = 0.7f, Rate = 14, Splay = 0.8f },
    ];

    static Node[] EnemyDeath() =>
    [
        new Sparks(Spark.Puff, 7, (0.32f, 0.5f), (0.6f, 0.85f), (Color.Hex(0x9A2F74), Color.Hex(0x6B1B4D)), Palette.Wine, kinds: 2)
            { Splay = 0.45f, StartSpeed = (3, 4.5f), Drag = 6, StartRotation = (-40, 40) },
        new Sparks(Spark.Thorns, 1, 0.18f, 1.7f, Palette.Danger, Palette.Blight) { StartRotation = (0, 360), SizeOverLife = Sparks.Pop },
        new Sparks(Spark.Drop, 9, (0.3f, 0.5f), (0.25f, 0.4f), Palette.Danger, Palette.Blight)
            { Splay = 0.7f, StartSpeed = (4, 7), Gravity = 0.8f, Stretch = 0.03f },
    ];

    /// <summary>What held a boss together leaves him as golden light; also while time stands still.</summary>
    static Node[] BossFall() =>
    [
        new Sparks(Spark.Star, 1, 0.35f, 11, Palette.Gold) { SizeOverLife = Sparks.Pop, Nearer = 6, UsesRealTime = true },
        new Sparks(Spark.Needle, 28, (0.5f, 1), (0.9f, 1.8f), Palette.Gold)
            { Splay = 1.2f, StartSpeed = (10, 20), Drag = 4, Stretch = 0.04f, Nearer = 6, UsesRealTime = true },
        new Sparks(Spark.Glint, 44, (1, 2.2f), (0.5f, 1.1f), Palette.Gold)
            {
                Form = new(EmitterForm.Sphere, 1.5f), StartSpeed = (3, 8), Drag = 2, Gravity = -0.15f,
                SizeOverLife = Sparks.Twinkle, Nearer = 6, UsesRealTime = true,
            },
    ];

    /// <summary>Also in a pause: the first enemies come while the game stands still.</summary>
    static Node[] SpawnPoof() =>
    [
        new Sparks(Spark.Puff, 9, (0.35f, 0.55f), (0.7f, 1.1f), (Lilac, Color.Hex(0xA45CC4)), Lilac * 0.3f, kinds: 2)
            { Splay = 0.7f, StartSpeed = (3, 5), Drag = 5, StartRotation = (-40, 40), UsesRealTime = true },
        new Sparks(Spark.Disc, 1, 0.14f, 1.5f, Lilac) { UsesRealTime = true },
        new Sparks(Spark.Glint, 6, (0.3f, 0.5f), (0.3f, 0.6f), Palette.Blight) { Splay = 0.9f, StartSpeed = (3, 5), Drag = 4, UsesRealTime = true },
    ];
}
