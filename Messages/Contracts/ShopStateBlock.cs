namespace Messages;

/// <summary>What the shop has, and until when.</summary>
public sealed record ShopStateBlock
{
    public ShopStockCounts stock = new();
    public string restock_at = "";
}
