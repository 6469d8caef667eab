using static Game.UITheme;

namespace Game;

/// <summary>What the elements of the run display have in common. None of them keeps the pointer from the scene.</summary>
static class HudStyle
{
    public const int BAR_RADIUS = 12;

    static readonly Color barBackgroundColor = new(0.08, 0.08, 0.12, 0.85), barBorderColor = new(0.3, 0.35, 0.4, 0.9);

    /// <summary>Dark, with a thin rim; its content lies within the rim.</summary>
    public static Image MakeTrough(string name, Area area, params ReadOnlySpan<Node> content) =>
        new(name, area, GetRoundedRect(BAR_RADIUS), barBackgroundColor,
        [
            new Outline(barBorderColor, 1.5, -1.5),
            new Element("Content", Area.Full.Offset(3, 3, -3, -3), content),
        ]) { PointerTarget = false };

    /// <summary>A layer of a bar, as long as it is full.</summary>
    public static Image MakeFill(string name, Color color, float fill = 1) =>
        new(name, Area.Full, GetRoundedRect(BAR_RADIUS - 3), color) { PointerTarget = false, Fill = fill };

    /// <summary>Light on the upper half of a bar.</summary>
    public static Image MakeGloss() =>
        Decoration("Gloss", new Area(0, 0.55, 1, 1).Offset(4, 0, -4, -2), GetRoundedRect(6), new(1, 1, 1, 0.2));

    /// <summary>Readable over anything.</summary>
    public static Text MakeLabel(string name, Area area, string text, int size, Color color, Align align = Align.Center) =>
        new(name, area, text, size, color, new Outline(new(0, 0, 0, 0.85), 2, -2))
        {
            Bold = true, Wraps = false, HasEvenDigits = true, Align = align, PointerTarget = false,
        };
}
