namespace Game;

/// <summary>What the player owns, and where he keeps it. He owns nothing yet.</summary>
public sealed class InventoryManager : Service<InventoryManager>
{
    public Dictionary<ShopItemType, int> GetOwnedSnapshot() => [];
    public List<(ShopItemType Kind, string Location, int Count)> GetOwnedRows() => [];
    public void FillBagsForTesting() { }
    public void DrainOverflowAtExtract() { }
    public void ClearPendingOverflow() { }
}
