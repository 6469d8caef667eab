namespace Messages;

/// <summary>What the store asks for a skin, in Crystal Cores. The game shows it, a server charges it.</summary>
public static class SkinPrices
{
    public static readonly Dictionary<string, int> Of = new() { ["ybot"] = 100 };
}
