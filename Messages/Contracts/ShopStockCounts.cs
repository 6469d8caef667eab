namespace Messages;

/// <summary>How many of each item are left in the shop.</summary>
public sealed record ShopStockCounts
{
    public int health_potion, hi_potion, super_potion, mana_magnet, pure_water, pickaxe, orby;
}
