namespace Messages;

/// <summary>What the guild's shop sells. The game shows it, a server charges it.</summary>
/// <param name="Price">in Monster Cores</param>
/// <param name="Stock">how many a filled shop has; 0 when it never runs out</param>
/// <param name="Most">so many a player can own</param>
public sealed record Ware(string Item, int Price, int Stock, int Most = 99)
{
    public static readonly Ware[] All =
    [
        new("health_potion",       500, 2),
        new("hi_potion",         1_500, 5),
        new("super_potion",      5_000, 5),
        new("mana_magnet",       5_000, 3),
        new("pure_water",        8_000, 2),
        new("pickaxe",           1_000, 3),
        new("orby",          6_250_000, 1, Most: 1),
        new("sprout",          200_000, 0, Most: 1),
    ];

    public static Ware? Find(string? item) => Array.Find(All, ware => ware.Item == item);

    /// <summary>Its price in Crystal Cores, which are spared the bank's tax.</summary>
    public long Dust => Price * CrystalCores.DUST / BankTerms.BATCH;

    /// <summary>What the shop gives for one.</summary>
    public int Worth => (int)(Price * 3L / 5);
}
