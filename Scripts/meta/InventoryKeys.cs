namespace Game;

/// <summary>What the server calls items and samples, and what the player reads.</summary>
public static class InventoryKeys
{
    static readonly string[] items =
    [
        "health_potion", "hi_potion", "super_potion", "stat_gem", "mana_magnet", "pure_water", "pickaxe", "orby", "sprout",
        "starter_bag", "bag_tier_2", "bag_tier_3", "bag_tier_4",
    ];

    static readonly (string Key, string Name, string Label)[] samples =
    [
        ("slime_sample",      "Slime Sample",      "SLIME"),
        ("splitter_sample",   "Splitter Sample",   "SPLIT"),
        ("sporekin_sample",   "Sporekin Cap",      "SPORE"),
        ("boss_slime_sample", "Boss Slime Sample", "BOSS"),
        ("dragon_scale",      "Dragon Scale",      "DRAGON"),
    ];

    public static string? ToServerKey(ShopItemType type) => items.ElementAtOrDefault((int)type);
    public static ShopItemType FromServerKey(string? key) => Array.IndexOf(items, key) is >= 0 and var index ? (ShopItemType)index : ShopItemType.Empty;

    public static string? ToServerKey(QuestSampleType type) => Find(type).Key;
    public static QuestSampleType QuestSampleFromServerKey(string? key) => (QuestSampleType)(Array.FindIndex(samples, sample => sample.Key == key) + 1);
    public static string ToQuestSampleDisplayName(QuestSampleType type) => Find(type).Name ?? "";
    public static string ToQuestSampleShortLabel(QuestSampleType type) => Find(type).Label ?? "";

    static (string? Key, string? Name, string? Label) Find(QuestSampleType type) => samples.ElementAtOrDefault((int)type - 1);
}
