using static Game.UITheme;

namespace Tools;

/// <summary>The pictures of all attacks, perks, items and samples, and the signs that stand in where there is none.</summary>
sealed class Icons : Shot
{
    static readonly Color
        ink = new(0.118, 0.165, 0.267), muted = new(0.318, 0.380, 0.541), slot = new(0.96, 0.98, 1),
        paper = new(0.9, 0.81, 0.62), frame = new(0.52, 0.38, 0.19), dark = new(0.24, 0.15, 0.08);

    static readonly string[] perks =
    [
        "Quick_Stone", "Gravity_Stone", "Omni_Stone", "Earth_Stone", "Vitality_Stone", "Vacuum_Stone", "The_Dove", "Golden_Mana_Pouch",
        "Shade_Step", "Stun_Stone", "Surge_Stone",
    ];

    static readonly Sprite sky = new("Sky", Texture.Paint(4, 256, (_, y) => Color.Lerp(new(0.90, 0.97, 1), new(0.42, 0.72, 1), y / 255f)));

    static readonly AttackType[] attacks = Enum.GetValues<AttackType>()[1..];

    public override (int, int) Size => (1920, 1080);

    protected override void Build() => World.Add(new Canvas("Canvas", 0,
        new Image("Sky", Area.Full, sky, Color.White),
        Group("ATTACKS", (0.03, 0.735, 0.97, 0.955), 16, 88, 141, attacks.Select(type => MakeCard(CardArt.GetAttackArt(type).sprite, $"{type}"))),
        Group("PERKS", (0.03, 0.51, 0.97, 0.73), 16, 88, 141,
            perks.Select(name => MakeCard(Resources.Load<Sprite>($"Icons/Perks/{name}")!, name.Replace('_', ' ')))),
        Group("ITEMS", (0.03, 0.285, 0.97, 0.505), 13, 112, 144,
            from type in Enum.GetValues<ShopItemType>() where type != ShopItemType.Empty select Tile(ItemIconStudio.GetShop(type), $"{type}")),
        Group("SAMPLES", (0.03, 0.06, 0.4, 0.28), 5, 112, 144,
            from type in Enum.GetValues<QuestSampleType>() where type != QuestSampleType.None select Tile(ItemIconStudio.GetQuest(type), $"{type}")),
        Group("SIGNS FOR WHAT HAS NO PICTURE", (0.42, 0.06, 0.97, 0.28), 8, 64, 64,
            attacks.Select(type => Decoration("Sign", Area.Full, CardArt.DrawGlyph(type), ink)))));

    static Element Group(string title, Area area, int columns, int width, int height, IEnumerable<Node> parts) => new(title, area,
        new Text("Title", new Area(0, 1, 1, 1).Offset(0, -26, 0, 0), SpaceLetters(title, 2),
            Style.Rimmed(SizeBody, Align.MiddleLeft, ink, bold: true, rim: (Color.Clear, 0))),
        new Element("Parts", Area.Full.Offset(0, 0, 0, -34), [new GridLayout(columns, width, height) { Spacing = 24 }, .. parts]));

    /// <summary>As the level-up cards show it.</summary>
    static Element MakeCard(Sprite picture, string name) => new(name, Area.Full,
        Decoration("Glow", Area.Full.Offset(-6, -10, 6, -2), GetSoftShadow(10), new(0.055, 0.032, 0.015, 0.38)),
        Decoration("Frame", Area.Full, GetRoundedRect(10), frame),
        Decoration("Paper", Area.Full.Offset(3, 3, -3, -3), GetRoundedRect(8), paper),
        Decoration("Ground", Area.Full.Offset(7, 34, -7, -7), GetRoundedRect(6), dark),
        new Image("Picture", Area.Full.Offset(10, 37, -10, -10), picture, Color.White) { KeepsAspect = true },
        new Text("Name", new Area(0, 0, 1, 0).Offset(6, 6, -6, 32), name, 14, new(0.16, 0.115, 0.07)) { Bold = true, SmallestSize = 8 });

    static Element Tile(Sprite? picture, string name) => new(name, Area.Full,
        new Image("Slot", new Area(0, 1, 1, 1).Offset(0, -112, 0, 0), GetRoundedRect(18), slot,
            Decoration("Picture", Area.Full.Offset(6, 6, -6, -6), picture ?? GetWhitePixel(), Color.White)),
        new Text("Name", new Area(0, 1, 1, 1).Offset(-8, -142, 8, -118), name, 15, muted) { Bold = true, SmallestSize = 10 });
}
