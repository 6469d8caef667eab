namespace Game;

/// <summary>A kind of thing that the storage keeps: an item, or a sample that the guild asks for.</summary>
public sealed record Belonging(ShopItemType Item, QuestSampleType Sample = QuestSampleType.None)
{
    /// <summary>As the storage shows them.</summary>
    public static readonly Belonging[] All =
    [
        new(ShopItemType.HealthPotion), new(ShopItemType.HiPotion), new(ShopItemType.SuperPotion), new(ShopItemType.PureWater),
        new(ShopItemType.ManasMagnet), new(ShopItemType.Pickaxe), new(ShopItemType.Orby), new(ShopItemType.Sprout),
        new(ShopItemType.StarterBag), new(ShopItemType.BagTier2), new(ShopItemType.BagTier3), new(ShopItemType.BagTier4),
        .. Enum.GetValues<QuestSampleType>().Skip(1).Select(sample => new Belonging(ShopItemType.Empty, sample)),
    ];

    public bool IsSample => Sample != QuestSampleType.None;
    public bool IsBag => InventoryManager.IsBag(Item);
    public bool IsPet => Item is ShopItemType.Orby or ShopItemType.Sprout;
    public bool IsHealing => Item is ShopItemType.HealthPotion or ShopItemType.HiPotion or ShopItemType.SuperPotion or ShopItemType.PureWater;

    /// <summary>In the storage, without what the bag for the next run holds.</summary>
    public int Count => IsSample ? QuestSystem.Ensure().GetTotalSampleCount(Sample) : InventoryManager.Instance?.GetInventoryCount(Item) ?? 0;

    /// <summary>The Guardian has it on him, so it is not in the storage.</summary>
    public bool IsWorn => InventoryManager.Instance is { } items && Item != ShopItemType.Empty && (items.GetBagSlot() == Item || items.GetPetSlot() == Item);

    public Color Tint => Sample switch
    {
        QuestSampleType.None            => ItemBadge.Of(Item).Color,
        QuestSampleType.SlimeSample     => new(0.3, 0.85, 0.4),
        QuestSampleType.SplitterSample  => new(0.65, 0.4, 0.85),
        QuestSampleType.SporekinSample  => new(0.85, 0.55, 0.3),
        QuestSampleType.BossSlimeSample => new(0.95, 0.85, 0.3),
        _                               => new(0.95, 0.4, 0.3),
    };

    public string Name => IsSample ? InventoryKeys.ToQuestSampleDisplayName(Sample) : ItemTexts.GetItemDisplayName(Item);
}
