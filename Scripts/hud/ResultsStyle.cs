using static Game.MenuKit;

namespace Game;

/// <summary>What the results are written on: slates before a painting, and sections on them.</summary>
static class ResultsStyle
{
    const int HEADER = 36, SIGN = 34;

    public static readonly Color
        Letters = new(0.92, 0.92, 0.96), Quiet = new(0.66, 0.66, 0.72), Gold = new(1, 0.85, 0.1), Green = new(0.3, 1, 0.5), Ink = new(0.01, 0.02, 0.05, 0.9);

    static readonly Color plateColor = new(0.7, 0.8, 1, 0.07);

    /// <summary>A heading with its sign, and below it what it is about. It waits for its beat.</summary>
    /// <param name="teller">fills it, and lives on it</param>
    public static Element MakeSection(Component? teller, string name, Area area, string header, string icon, Color color, params ReadOnlySpan<Node> content)
    {
        var title = new Text($"{name}_Header", Area.Top(32).Offset(SIGN / 2, 0, SIGN / 2, 0), header, Style.Night(18, Align.Center, color, bold: true));
        double left = -title.PreferredWidth / 2 - 28;
        title.Add(MakeIcon(Area.At(0.5, 0.5, SIGN, SIGN).Offset(left, 0, left, 0), icon, color));
        var plate = UITheme.Decoration("Plate", Area.Full.Offset(10, -3, -10, 3), UITheme.GetRoundedRect(12), plateColor);
        var section = new Element(name, area, plate, title, new Element("Body", Area.Full.Offset(16, 0, -16, -HEADER), content)) { Active = false };
        if (teller != null) section.Add(teller);
        return section;
    }

    /// <summary>As many lines as it takes, in smaller letters when they are many.</summary>
    public static TextStyle Body(int size, Color color, Align align = Align.UpperCenter, bool bold = false, bool italic = false) =>
        Style.Night(size, align, color, bold, italic) with { Wraps = false, SmallestSize = 12 };
}
