using static Game.ShopItemType;

namespace Game;

/// <summary>What the item shop offers.</summary>
/// <param name="price">in Monster Cores (MC)</param>
/// <param name="maxStock">how many a filled shop has; 0 when it never runs out</param>
/// <param name="rim">of its card</param>
public sealed record ShopItem(string name, string description, int price, ShopItemType type, int maxStock, Color rim)
{
    const int CC_RATE_FALLBACK = 1000, CC_DISCOUNT_PCT_FALLBACK = 20;
    const double SOLD_FOR = 0.6;                // of its price

    static readonly Color potion = new(0.2, 0.9, 0.3);

    /// <summary>In the order of the cards.</summary>
    public static readonly ShopItem[] shopInventory =
    [
        new("Health Potion", "Restores 50 HP during a run.",                                                       500, HealthPotion, 2, potion),
        new("Hi-Potion",     "Restores 100 HP during a run.",                                                    1_500, HiPotion,     5, potion),
        new("Super Potion",  "Fully restores HP during a run.",                                                  5_000, SuperPotion,  5, potion),
        new("Stat Gem",      "Resets all spent stat points. 5 min cooldown.",                                        0, StatGem,      0, new(0.3, 0.5, 1)),
        new("Mana Magnet",   "Pulls all XP and Cores from the entire map instantly.",                            5_000, ManasMagnet,  3, new(1, 0.9, 0.2)),
        new("Pure Water",    "Restores 200 HP to the Great Tree.",                                               8_000, PureWater,    2, new(0.2, 0.9, 0.9)),
        new("Pickaxe",       "Break open Mana Nodes to collect elemental stones.",                               1_000, Pickaxe,      3, new(0.6, 0.4, 0.2)),
        new("Orby",          "A loyal pet that fights for you. Scales with STR. VERY RARE.",                 6_250_000, Orby,         1, new(1, 0.5, 1)),
        new("Sprout",        "A gentle grove-wisp that heals you during runs. Tap loot and he fetches it.",    200_000, Sprout,       1, new(0.45, 0.9, 0.45)),
    ];

    /// <summary>Crystal Cores (CC) for one Monster Core.</summary>
    public static double CC_PER_MC
    {
        get
        {
            int rate = RemoteStrings.GetInt("core_to_quorl_rate", CC_RATE_FALLBACK), discount = RemoteStrings.GetInt("cc_discount_vs_mc_pct", CC_DISCOUNT_PCT_FALLBACK);
            if (rate <= 0) (rate, discount) = (CC_RATE_FALLBACK, CC_DISCOUNT_PCT_FALLBACK);
            return (100 - (discount is >= 0 and < 100 ? discount : CC_DISCOUNT_PCT_FALLBACK)) / 100.0 / rate;
        }
    }

    public double ccPrice => price * CC_PER_MC;
    public string ServerKey => InventoryKeys.ToServerKey(type)!;
    public bool IsPet => type is Orby or Sprout;

    /// <summary>There is nothing to break with it yet. Who has one can sell it.</summary>
    public bool IsComing => type == Pickaxe;

    /// <summary>What the shop gives for one, about.</summary>
    public int Worth => (int)(price * SOLD_FOR);

    public static ShopItem? Find(ShopItemType type) => Array.Find(shopInventory, item => item.type == type);
}
