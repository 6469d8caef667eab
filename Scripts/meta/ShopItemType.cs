namespace Game;

/// <summary>What can be bought, carried and used.</summary>
public enum ShopItemType
{
    HealthPotion, HiPotion, SuperPotion, StatGem, ManasMagnet, PureWater, Pickaxe, Orby, Sprout,
    StarterBag, BagTier2, BagTier3, BagTier4, Empty,
}
