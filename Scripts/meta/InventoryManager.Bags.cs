namespace Game;

using static ShopItemType;

// The bag that comes along.
public sealed partial class InventoryManager
{
    static readonly ShopItemType[] bags = [StarterBag, BagTier2, BagTier3, BagTier4];

    readonly Saved<string> bag = new("bag_slot_type");

    public static bool IsBag(ShopItemType type) => GetBagTier(type) > 0;
    public static int GetBagInternalSlots(ShopItemType type) => GetBagTier(type);

    /// <summary>As many slots has the bag; 0 for what is none.</summary>
    public static int GetBagTier(ShopItemType type) => Array.IndexOf(bags, type) + 1;

    public static ShopItemType GetBagTierForLevel(int creditedLevel) => bags[Math.Clamp(creditedLevel / 20, 0, bags.Length - 1)];

    public ShopItemType GetBagSlot() => Read(bag, StarterBag);
    public int GetMaxBagSlots() => Balance.bagSlotTestMode ? MaxBagSlotsEver : Math.Max(1, GetBagTier(GetBagSlot()));
    public int GetMaxStackPerSlot() => Balance.bagSlotTestMode ? 4 : MetaProgression.Instance?.GetConsumableMaxStack() ?? 1;
    public int GetBagSlotCount(int slot) => GetCountIn(slot, GetBagSlotType(slot));

    /// <summary>A slot holds one kind.</summary>
    public ShopItemType GetBagSlotType(int slot)
    {
        if (slot < 0 || slot >= GetMaxBagSlots()) return Empty;
        foreach (var kind in kinds)
            if (GetCountIn(slot, kind) > 0) return kind;
        return Empty;
    }

    int GetCountIn(int slot, ShopItemType type) => type == Empty ? 0 : GetCountAt(type, LocBag(slot));

    static ShopItemType Read(string name, ShopItemType missing) =>
        Enum.TryParse(name, out ShopItemType type) && Enum.IsDefined(type) ? type : missing;

    // ---- filling the bag ----

    public bool EquipToBag(int slot, ShopItemType type, int count)
    {
        if (type == Empty || count < 1 || slot < 0 || slot >= GetMaxBagSlots()) return false;
        if (GetBagSlotType(slot) is var present && present != type && present != Empty) return false;
        int amount = Math.Min(count, GetMaxStackPerSlot() - GetCountIn(slot, type));
        if (amount <= 0 || GetInventoryCount(type) < amount) return false;
        Move(type, LocHub, LocBag(slot), amount);
        SFXManager.Instance?.Play(SFXType.Equip, 0.5f);
        return true;
    }

    public bool UnequipFromBag(int slot)
    {
        if (GetBagSlotCount(slot) is not (> 0 and var count)) return false;
        Move(GetBagSlotType(slot), LocBag(slot), LocHub, count);
        SFXManager.Instance?.Play(SFXType.Equip, 0.45f);
        return true;
    }

    void Move(ShopItemType type, string from, string to, int count)
    {
        Change(type, from, -count);
        Change(type, to, count);
        if (WalletManager.Instance is { IsAuthenticated: true }) SupabaseClient.MoveItemAsync(InventoryKeys.ToServerKey(type)!, from, to, count).GoOn();
    }

    public void ClearAllBagSlots()
    {
        foreach (var kind in kinds)
            for (int slot = 0; slot < MaxBagSlotsEver; slot++) SetCount(kind, LocBag(slot), 0);
    }

    public void FillBagsForTesting()
    {
        ClearAllBagSlots();
        for (int slot = 0; slot < GetMaxBagSlots(); slot++) SetCount(HealthPotion, LocBag(slot), GetMaxStackPerSlot());
    }

    // ---- which bag ----

    /// <summary>What the old one held comes back to the storage, and so does the bag itself.</summary>
    public bool EquipBag(ShopItemType type)
    {
        var worn = GetBagSlot();
        if (type == worn && IsBag(type)) return true;
        if (!IsBag(type) || GetInventoryCount(type) < 1) return false;
        for (int slot = 0; slot < MaxBagSlotsEver; slot++) UnequipFromBag(slot);
        if (IsBag(worn)) Change(worn, LocHub, 1);
        Change(type, LocHub, -1);
        bag.Value = type.ToString();
        return true;
    }

    /// <summary>Every bag up to the account's level is owned, and the best of them worn.</summary>
    public void ReconcileBagsToProgression()
    {
        int reached = GetBagTier(GetBagTierForLevel(MetaProgression.Instance?.creditedLevel ?? 0));
        foreach (var bag in bags.AsSpan(0, reached))
            if (GetInventoryCount(bag) == 0 && GetBagSlot() != bag) AddItem(bag);
        int best = Array.FindLastIndex(bags, bag => GetInventoryCount(bag) > 0);
        if (best >= GetBagTier(GetBagSlot())) EquipBag(bags[best]);
    }
}
