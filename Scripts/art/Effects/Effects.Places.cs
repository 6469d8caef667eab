namespace Game;

/// <summary>What marks a place for as long as its user wants: the Great Tree, the choice after a boss.</summary>
static partial class Effects
{
    static readonly Color unseen = Color.White with { A = 0 };

    /// <summary>With it, the next mark takes over while the last one fades.</summary>
    static readonly Gradient lasting = new((0, unseen), (0.09f, Color.White), (0.91f, Color.White), (1, unseen));

    static Sparks Lasting(Sparks mark, float spin = 0)
    {
        (mark.Duration, mark.Lifetime, mark.ColorOverLife) = (1, 1.13f, lasting);
        (mark.SizeOverLife, mark.WearOverLife, mark.Spin) = (null, null, spin);
        return mark;
    }

    /// <summary>Authored upright.</summary>
    static Node[] TreePulse()
    {
        var leaves = Leaves(44, (0.5f, 0.8f), (0.45f, 0.8f));
        (leaves.Form, leaves.StartSpeed, leaves.Drag) = (Rim(3.8f), (10, 13), 5);
        return [Hoop(0.6f, radius: 7.05f, Leaf, Sprout, isThin: true), leaves];
    }

    /// <summary>Authored upright.</summary>
    static Node[] TreeHealingRing()
    {
        var leaves = Leaves(0, (1, 1.8f), (0.14f, 0.24f));
        (leaves.Rate, leaves.Form, leaves.StartSpeed) = (20, new(EmitterForm.Cone, 5, 0.1f, Angle: 5), (0.3f, 0.7f));
        return [Lasting(Hoop(1, radius: 5.12f, Leaf with { A = 0.65f }, Sprout, isThin: true)), Turned(leaves)];
    }

    static Node[] ContinueGroundAura() => GroundAura(Palette.Gold);
    static Node[] ExtractGroundAura() => GroundAura(Palette.Spirit);

    /// <summary>Says: stand here. Authored upright.</summary>
    static Node[] GroundAura(Color color) =>
    [
        Lasting(new(Spark.Rune, 1, 1, RingOf(5.1f), color, color * 0.6f) { IsFlat = true }, spin: 45),
        Turned(new Sparks(Spark.Glint, 4, (0.8f, 1.4f), (0.7f, 1.4f), color)
            { Rate = 14, Form = new(EmitterForm.Cone, 4.8f, Angle: 3), StartSpeed = (1, 3), SizeOverLife = Sparks.Twinkle }),
    ];

    /// <summary>They circle above a boss that lies open; a metre wide.</summary>
    static Node[] BossStunStars() =>
    [
        Turned(new SceneObject("Stars", new Spinner(turnsPerSecond: 0.6f),
            new Sparks(Spark.Star5, 5, FOR_EVER, 0.24f, Palette.Gold, Palette.Gold * 0.5f) { Form = Rim(0.38f), WearOverLife = null })),
    ];
}
