namespace Server;

/// <summary>What the guild's shop sells.</summary>
static class Shop
{
    const long DUST_PER_MC = 800;           // who pays with Crystal Cores is spared the bank's tax
    const int MOST_OF_A_KIND = 99;

    /// <param name="Price">in Monster Cores</param>
    /// <param name="Stock">how many a filled shop has; null when it never runs out</param>
    public sealed record Ware(string Item, int Price, int? Stock, bool IsPet = false)
    {
        public long Dust => Price * DUST_PER_MC;
        public int Most => IsPet ? 1 : MOST_OF_A_KIND;
        public long SalePrice => Price * 3L / 5;
    }

    static readonly Ware[] wares =
    [
        new("health_potion",       500, 2),
        new("hi_potion",         1_500, 5),
        new("super_potion",      5_000, 5),
        new("mana_magnet",       5_000, 3),
        new("pure_water",        8_000, 2),
        new("pickaxe",           1_000, 3),
        new("orby",          6_250_000, 1, IsPet: true),
        new("sprout",          200_000, null, IsPet: true),
    ];

    public static Ware? Find(string item) => Array.Find(wares, ware => ware.Item == item);

    /// <summary>What every player's game is told, before anybody signs in.</summary>
    public static readonly GameConfig Config = new()
    {
        values = new(wares.Select(ware => KeyValuePair.Create("item_max_count_" + ware.Item, ware.Most.ToString())))
        {
            ["core_to_quorl_rate"] = "1000",
            ["cc_discount_vs_mc_pct"] = "20",
        },
    };
}
