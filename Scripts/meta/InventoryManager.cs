namespace Game;

/// <summary>What the player owns, counted for each place: the storage of the hub, and the slots of the bag that he takes into a run.</summary>
public sealed partial class InventoryManager : Service<InventoryManager>
{
    const int STORAGE = 0, FIRST_SLOT = 1, MOST_SLOTS = 4;

    static readonly ShopItemType[] kinds = [.. Enum.GetValues<ShopItemType>().Where(kind => kind != ShopItemType.Empty)];
    static readonly string[] places = ["hub", .. Enumerable.Range(0, MOST_SLOTS).Select(slot => $"bag_{slot}")];
    static readonly Saved<int>[][] counts = [.. places.Select(place => Array.ConvertAll(kinds, kind => new Saved<int>($"inv_{place}_{kind}")))];

    /// <summary>The account may have grown while the bags were elsewhere.</summary>
    protected override void OnStart()
    {
        if (MetaProgression.Instance is { } account) account.OnCreditedLevelChanged += _ => ReconcileBagsToProgression();
        ReconcileBagsToProgression();
    }

    // ---- counts ----

    static int CountAt(int place, ShopItemType type) => type == ShopItemType.Empty ? 0 : counts[place][(int)type];

    static void SetCount(int place, ShopItemType type, int count)
    {
        if (type == ShopItemType.Empty) return;
        if (count > 0) counts[place][(int)type].Value = count;
        else counts[place][(int)type].Delete();
    }

    static void Add(int place, ShopItemType type, int count) => SetCount(place, type, CountAt(place, type) + count);

    /// <summary>In the storage.</summary>
    public int GetInventoryCount(ShopItemType type) => CountAt(STORAGE, type);

    public int GetTotalOwned(ShopItemType type)
    {
        int total = 0;
        for (int place = 0; place < places.Length; place++) total += CountAt(place, type);
        return total;
    }

    public Dictionary<ShopItemType, int> GetOwnedSnapshot() =>
        kinds.Where(kind => GetTotalOwned(kind) > 0).ToDictionary(kind => kind, GetTotalOwned);

    public List<(ShopItemType Kind, string Location, int Count)> GetOwnedRows() =>
    [
        .. from kind in kinds
           from place in Enumerable.Range(0, places.Length)
           where CountAt(place, kind) > 0
           select (kind, places[place], CountAt(place, kind)),
    ];

    // ---- the storage ----

    public void AddItem(ShopItemType type) => AddToInventory(type, 1);

    /// <returns>false when there was no room at all; what goes beyond the room is lost</returns>
    public bool AddToInventory(ShopItemType type, int amount)
    {
        int held = GetInventoryCount(type), most = Balance.inventoryMaxPerType;
        if (type == ShopItemType.Empty || amount <= 0 || held >= most) return false;
        SetCount(STORAGE, type, (int)Math.Min((long)held + amount, most));
        return true;
    }

    public bool RemoveFromInventory(ShopItemType type, int amount)
    {
        if (type == ShopItemType.Empty || amount <= 0 || GetInventoryCount(type) < amount) return false;
        Add(STORAGE, type, -amount);
        return true;
    }

    // ---- the server's word ----

    public void SyncFromServerRows(InventoryEntry[]? entries)
    {
        for (int place = 0; place < places.Length; place++)
            foreach (var kind in kinds) SetCount(place, kind, 0);
        foreach (var row in entries ?? [])
        {
            var kind = InventoryKeys.FromServerKey(row.item);
            if (!IsBag(kind) && Array.IndexOf(places, row.location) is >= 0 and var place) SetCount(place, kind, row.count);
        }
        GrantBags();                // they come with the level; the server's list doesn't know which one is worn
        KeepChosenPet();
    }
}
