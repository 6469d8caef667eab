namespace Game;

/// <summary>What the player owns, and where he keeps it. He owns nothing yet.</summary>
public sealed class InventoryManager : Service<InventoryManager>
{
    public Dictionary<ShopItemType, int> GetOwnedSnapshot() => [];
    public List<(ShopItemType Kind, string Location, int Count)> GetOwnedRows() => [];
    public void FillBagsForTesting() { }
    public void DrainOverflowAtExtract() { }
    public void ClearPendingOverflow() { }

    /// <summary>Until there is a place to choose a pet, Orby comes along.</summary>
    public ShopItemType GetPetSlot() => ShopItemType.Orby;

    /// <summary>Without a bag, what helps is used on the spot.</summary>
    public PickupResult TryPickupItem(ShopItemType type)
    {
        if (type != ShopItemType.HealthPotion) return PickupResult.Failed;
        PlayerHealth.Local?.Heal(Balance.potionHealAmount, playSound: true);
        return PickupResult.AddedToBag;
    }
}
