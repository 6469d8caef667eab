namespace Tools;

/// <summary>What the Guardian owns, on the pages that show it: a newcomer's and a rich player's, on screens of all shapes.</summary>
sealed class ChestWalk : MenuShot
{
    static readonly MenuScreen[] pages = [MenuScreen.Inventory, MenuScreen.Loadout, MenuScreen.Cards, MenuScreen.Pets, MenuScreen.Equipment, MenuScreen.Store];

    protected override void Play()
    {
        Step();
        TitleScreen.Instance!.Object.Destroy();
        Step();
        Menu.ShowHub();
        Walk("new", pages);
        Grow();
        Walk("later", pages);
        Menu.Navigate(MenuScreen.Store);
        World.Find<StorePage>()!.SwitchStoreSection(StorePage.SKINS);
        TakePage("later-Skins");
        Menu.Navigate(MenuScreen.Cards);
        Click("CardChip_PERK");
        Click("Card_21");
        TakePage("later-Perks");
    }

    static void Grow()
    {
        var items = InventoryManager.Instance!;
        MetaProgression.Instance!.OverrideFromServer(new() { credited_level = 42, total_mc_balance = 12_345 });
        foreach (var (type, count) in (ReadOnlySpan<(ShopItemType, int)>)
        [
            (ShopItemType.HealthPotion, 12), (ShopItemType.HiPotion, 5), (ShopItemType.SuperPotion, 2), (ShopItemType.PureWater, 3),
            (ShopItemType.ManasMagnet, 1), (ShopItemType.Pickaxe, 4), (ShopItemType.Orby, 1), (ShopItemType.Sprout, 1),
        ])
            items.AddToInventory(type, count);
        items.EquipToBag(0, ShopItemType.HealthPotion, 2);
        items.EquipPet(ShopItemType.Sprout);
        QuestSystem.Ensure().AddPendingRunSample(QuestSampleType.SlimeSample, 14);
        QuestSystem.Ensure().AddPendingRunSample(QuestSampleType.SporekinSample, 3);
    }
}
