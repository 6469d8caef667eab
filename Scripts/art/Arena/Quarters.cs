namespace Game;

/// <summary>
/// The arena has four quarters, each with its own tone of ground, its plants and a landmark at the rim, so that a player
/// always knows where he is: standing stones in the north, a mill in the east, a pond in the south, giant mushrooms in the west.
/// </summary>
static class Quarters
{
    static readonly (Vector2 Way, Color Tint)[] all =
    [
        (new(0, 1),  new(0.80, 0.97, 1.02)),        // cool and mossy
        (new(1, 0),  new(1.02, 1.00, 0.86)),        // corn
        (new(0, -1), new(0.85, 1.00, 0.90)),        // lush
        (new(-1, 0), new(1.12, 0.95, 0.80)),        // autumn
    ];

    /// <summary>How much a place belongs to the north, east, south and west, 0 to 1. The ground around the tree belongs to nobody.</summary>
    public static Vector4 At(float x, float z)
    {
        float away = MathF.Sqrt(x * x + z * z), stray = (Noise.Layers(x * 0.05f, z * 0.05f, 2, 60) - 0.5f) * 0.5f;
        float far = Maths.Smoothstep((away - 22) / 24);
        Vector4 shares = default;
        for (int i = 0; i < 4; i++) shares[i] = far * Maths.Smoothstep((Vector2.Dot(all[i].Way, new(x, z)) / MathF.Max(1, away) + stray - 0.5f) / 0.4f);
        return shares;
    }

    /// <summary>What the ground's tones are multiplied with.</summary>
    public static Color Tint(float x, float z)
    {
        var (shares, tint) = (At(x, z), Color.White);
        for (int i = 0; i < 4; i++) tint = Color.Lerp(tint, all[i].Tint, shares[i]);
        return tint;
    }
}
