namespace Game;

/// <summary>What tells one Guardian from another: his colours, and what he wears on his head.</summary>
public sealed class GuardianLook
{
    public static readonly GuardianLook
        Rido = new()
        {
            Hood = Palette.Ivory, Tip = 1, Cape = Palette.Blue, Coat = Palette.Blue, Sleeves = Palette.Ivory, Trousers = Palette.Navy,
            Boots = Palette.Leather, Trim = Palette.Trim, Emblem = Palette.Ivory,
        },
        YBot = new()
        {
            Hood = Palette.Blue, Tip = 0.55f, IsSleek = true, Cape = Palette.Ivory, Coat = Palette.Blue, Sleeves = Palette.Navy, Trousers = Palette.Navy,
            Boots = Palette.Ivory, Trim = Palette.Spirit, Emblem = Palette.Ivory,
        };

    GuardianLook() => Body = new(() => new(this));

    /// <summary>Built once for all who look like this.</summary>
    internal Lazy<GuardianBody> Body { get; }

    /// <summary>A smooth helmet with a visor instead of a hood with eyes and a sprout.</summary>
    public bool IsSleek { get; private init; }

    /// <summary>How far the hood hangs out at the back, 0 to 1.</summary>
    public float Tip { get; private init; }

    public Color Hood { get; private init; }
    public Color Cape { get; private init; }
    public Color Coat { get; private init; }
    public Color Sleeves { get; private init; }
    public Color Trousers { get; private init; }
    public Color Boots { get; private init; }
    public Color Trim { get; private init; }
    public Color Emblem { get; private init; }
}
