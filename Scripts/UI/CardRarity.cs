namespace Game;

/// <summary>How rare a card is for its level. There is one tier so far.</summary>
public static class CardRarity
{
    static readonly Tier Draft = Mk("DRAFT", 185, 149, 90, 240, 219, 167);

    public readonly record struct Tier(string name, Color color, Color glow, bool isMax);

    public static Tier Get(int level, int maxLevel) => Draft;

    /// <summary>From a colour and a glow in bytes.</summary>
    public static Tier Mk(string name, int r, int g, int b, int gr, int gg, int gb) =>
        new(name, new(r / 255.0, g / 255.0, b / 255.0), new(gr / 255.0, gg / 255.0, gb / 255.0), isMax: false);
}
