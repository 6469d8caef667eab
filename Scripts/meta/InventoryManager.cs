namespace Game;

/// <summary>What the player owns, counted for each place: the storage of the hub, and the slots of the bag that he takes into a run.</summary>
public sealed partial class InventoryManager : Service<InventoryManager>
{
    public const string LocHub = "hub";
    public const int MaxBagSlotsEver = 4;

    static readonly ShopItemType[] kinds = [.. Enum.GetValues<ShopItemType>().Where(kind => kind != ShopItemType.Empty)];
    static readonly string[] places = [LocHub, .. Enumerable.Range(0, MaxBagSlotsEver).Select(slot => $"bag_{slot}")];
    static readonly Saved<int>[][] counts = [.. places.Select(place => Array.ConvertAll(kinds, kind => new Saved<int>($"inv_{place}_{kind}")))];

    /// <summary>The account may have grown while the bags were elsewhere.</summary>
    protected override void OnStart()
    {
        if (MetaProgression.Instance is { } account) account.OnCreditedLevelChanged += _ => ReconcileBagsToProgression();
        ReconcileBagsToProgression();
    }

    public static string LocBag(int slot) => places[slot + 1];
    public static bool IsBagLocation(string? location) => BagSlotOf(location) >= 0;

    /// <summary>-1 for what is no slot of a bag.</summary>
    public static int BagSlotOf(string? location) => Array.IndexOf(places, location, 1) - 1 is >= 0 and var slot ? slot : -1;

    // ---- counts ----

    public int GetInventoryCount(ShopItemType type) => GetCountAt(type, LocHub);

    public int GetCountAt(ShopItemType type, string? location) => Find(type, location)?.Value ?? 0;

    public int GetTotalOwned(ShopItemType type)
    {
        int total = 0;
        foreach (string place in places) total += GetCountAt(type, place);
        return total;
    }

    public Dictionary<ShopItemType, int> GetOwnedSnapshot()
    {
        Dictionary<ShopItemType, int> owned = [];
        foreach (var kind in kinds)
            if (GetTotalOwned(kind) is > 0 and var total) owned[kind] = total;
        return owned;
    }

    public List<(ShopItemType Kind, string Location, int Count)> GetOwnedRows() =>
        [.. from kind in kinds from place in places let count = GetCountAt(kind, place) where count > 0 select (kind, place, count)];

    static Saved<int>? Find(ShopItemType type, string? location) =>
        type != ShopItemType.Empty && Array.IndexOf(places, location) is >= 0 and var place ? counts[place][(int)type] : null;

    static void SetCount(ShopItemType type, string? location, int count)
    {
        if (count > 0) Find(type, location)?.Value = count;
        else Find(type, location)?.Delete();
    }

    void Change(ShopItemType type, string location, int difference) => SetCount(type, location, GetCountAt(type, location) + difference);

    // ---- the storage ----

    public void AddItem(ShopItemType type) => AddToInventory(type, 1);

    /// <returns>false when there was no room at all; what goes beyond the room is lost</returns>
    public bool AddToInventory(ShopItemType type, int amount)
    {
        int held = GetInventoryCount(type), most = Balance.inventoryMaxPerType;
        if (type == ShopItemType.Empty || amount <= 0 || held >= most) return false;
        SetCount(type, LocHub, (int)Math.Min((long)held + amount, most));
        return true;
    }

    public bool RemoveFromInventory(ShopItemType type, int amount)
    {
        if (type == ShopItemType.Empty || amount <= 0 || GetInventoryCount(type) < amount) return false;
        Change(type, LocHub, -amount);
        return true;
    }

    public bool UseItem(ShopItemType type) => type != ShopItemType.StatGem && RemoveFromInventory(type, 1);

    // ---- the server's word ----

    public void SyncFromServerRows(InventoryEntry[]? entries)
    {
        foreach (var kind in kinds)
            foreach (string place in places) SetCount(kind, place, 0);
        foreach (var row in entries ?? []) SetCount(InventoryKeys.FromServerKey(row.item), row.location, row.count);
        KeepChosenPet();
    }
}
