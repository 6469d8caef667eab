using static Game.UITheme;

namespace Tools;

/// <summary>What the theme makes: texts, sprites, buttons and cards, each at rest, under the pointer and pressed.</summary>
sealed class Theme : Shot
{
    static readonly (string Name, Color Color)[] palette =
    [
        ("BgPanel", BgPanel), ("BgCard", BgCard), ("BgCardHover", BgCardHover), ("BgCardSelected", BgCardSelected), ("BgCardLocked", BgCardLocked),
        ("BgFeatured", BgFeatured), ("AccentPrimary", AccentPrimary), ("AccentGold", AccentGold), ("AccentEmerald", AccentEmerald),
        ("AccentRose", AccentRose), ("AccentRed", AccentRed), ("AccentPurple", AccentPurple),
    ];

    public override (int, int) Size => (1920, 1080);

    protected override void Build() => World.Add(new Canvas("Canvas", 0, MakePanel("Panel",
        new Text("Hero", (0.04, 0.86, 0.36, 0.96), SpaceLetters("ZARN", 6), Style.Hero),
        new Text("Section", (0.04, 0.79, 0.36, 0.85), SpaceLetters("THE GREAT TREE", 4), Style.Section),
        new Text("Body", (0.04, 0.68, 0.33, 0.77),
            "Portals open at dusk. Whoever comes out of them is hungry, and the tree cannot run. You can, but you stay.", Style.Body),
        new Text("CardTitle", (0.04, 0.61, 0.2, 0.66), "Crystal Core", Style.CardTitle),
        new Text("CardPrice", (0.04, 0.55, 0.2, 0.61), "12,500", Style.CardPrice),
        Icon(0, GetMcIcon(), Color.White), Icon(1, GetCcIcon(), Color.White), Icon(2, GetUsdIcon(), AccentEmerald),
        new Element("Palette", (0.04, 0.05, 0.34, 0.5), [new GridLayout(4, 130, 104) { Spacing = 18 }, .. palette.Select(MakeSwatch)]),
        MakeState("AT REST", 0), MakeState("UNDER THE POINTER", 1), MakeState("PRESSED", 2))));

    protected override void Play()
    {
        Step();
        foreach (string name in (ReadOnlySpan<string>)["Button", "Card", "Featured", "Slider"])
        {
            Touch(World.Root["UNDER THE POINTER"][name], press: false);
            Touch(World.Root["PRESSED"][name], press: true);
        }
        Take();
    }

    /// <summary>Keeps what the pointer made of it, when the pointer goes on.</summary>
    internal static void Touch(SceneObject target, bool press)
    {
        Pointer.MoveTo(new(target.Position.X, target.Position.Y));
        if (press) Pointer.Press();
        Step(0.2f);
        foreach (var part in target.GetAll<Component>()) part.Enabled = part is Effect;
        Pointer.Release();
    }

    static Element MakeState(string name, int column)
    {
        double left = 0.385 + column * 0.2;
        var card = MakeCard("Card", (0, 0.44, 1, 0.82), BgCard, content:
        [
            Decoration("Icon", Area.Pinned(0.5, 0.9, 130, 130), Resources.Load<Sprite>("Icons/Attacks/Fire")!, Color.White),
            new Text("Title", (0.08, 0.4, 0.92, 0.52), SpaceLetters("EMBER", 3), Style.Rimmed(SizeCardTtl, Align.Center, AccentPrimary, bold: true)),
            new Text("Body", (0.08, 0.23, 0.92, 0.4), "Burns what stands too close.", Style.Rimmed(SizeBody, Align.Center, TextSecondary)),
            new Text("Price", (0.08, 0.05, 0.92, 0.22), "350", Style.Rimmed(SizePrice, Align.Center, AccentGold, bold: true)),
        ]);
        var featured = MakeCard("Featured", (0, 0.12, 1, 0.39), BgFeatured, FeaturedCornerRadius, AccentPurple, content:
        [
            new Text("Eyebrow", (0.08, 0.74, 0.92, 0.9), SpaceLetters("ONLY TODAY", 4), Style.Rimmed(SizeMeta, Align.Center, AccentRose, bold: true)),
            new Text("Title", (0.05, 0.42, 0.95, 0.74), SpaceLetters("DRAGON", 5), Style.Rimmed(SizeSection, Align.Center, TextPrimary, bold: true)),
            new Text("Price", (0.08, 0.1, 0.92, 0.4), "2,900", Style.Rimmed(SizePrice, Align.Center, AccentGold, bold: true)),
        ]);
        AddBadge((Element)card["Body"], "NEW", AccentEmerald, TextOnGold, Align.UpperRight);
        AttachHoverLift(card["Body"], BgCardHover);
        AttachHoverLift(featured["Body"], BgFeatured.Plus(new(0.03, 0.03, 0.05)), 1.015f);
        return new(name, (left, 0.05, left + 0.175, 0.96),
            new Text("Meta", (0, 0.95, 1, 1), SpaceLetters(name, 2), Style.Meta),
            MakeButton("Button", (0, 0.86, 1, 0.93), "CONTINUE", new(0.16, 0.42, 0.7), null, null, SizeCardTtl),
            card, featured,
            UIHelper.MakeVolumeSlider("Slider", (0, 0.02, 1, 0.07), 0.5f, _ => { }, BgCard, AccentPrimary, Color.White));
    }

    static Image Icon(int place, Sprite sprite, Color tint) => Decoration("Icon", Area.At(0.235 + place * 0.045, 0.605, 72, 72), sprite, tint);

    static Element MakeSwatch((string Name, Color Color) color) => new(color.Name, Area.Full,
        Decoration("Color", (0, 0.28, 1, 1), GetRoundedRect(CornerRadius), color.Color),
        new Text("Name", (-0.1, 0, 1.1, 0.24), color.Name, Style.Rimmed(SizeMeta, Align.Center, TextMuted)));
}
