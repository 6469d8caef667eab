namespace Tools;

/// <summary>What the Guardian owns, on the pages that show it: a newcomer's and a rich player's, on screens of all shapes.</summary>
sealed class ChestWalk : Shot
{
    static readonly (int Width, int Height, string Label)[] screens = [(1920, 1080, "1080"), (1280, 800, "16x10"), (1024, 768, "4x3")];
    static readonly MenuScreen[] pages = [MenuScreen.Inventory, MenuScreen.Loadout, MenuScreen.Cards, MenuScreen.Pets, MenuScreen.Equipment, MenuScreen.Store];

    static MainMenuUI Menu => MainMenuUI.Instance!;

    protected override void Build()
    {
        Start.Run(atTitle: true);
        World.Step(0);
    }

    protected override void Play()
    {
        Step();
        DisclosureModal.GetOrCreate().Object.Destroy();
        TitleScreen.Instance!.Object.Destroy();
        Step();
        Menu.ShowHub();
        Walk("new");
        Grow();
        Walk("later");
        Menu.Navigate(MenuScreen.Store);
        World.Find<StorePage>()!.SwitchStoreSection(StorePage.SKINS);
        TakeAll("later-Skins");
        Menu.Navigate(MenuScreen.Cards);
        Click("CardChip_PERK");
        Click("Card_21");
        TakeAll("later-Perks");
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

    void Walk(string player)
    {
        foreach (var page in pages)
        {
            Menu.NavGoHome();
            Menu.Navigate(page);
            TakeAll($"{player}-{page}");
        }
    }

    void TakeAll(string page)
    {
        Step(0.7f);
        Take(page);
        foreach (var (width, height, label) in screens) TakeAt(width, height, $"{page}-{label}");
    }

    static void Click(string name)
    {
        Input.MoveMouse(((Element)World.Root[name]).At(0.5f, 0.5f));
        Input.Press(Key.MouseLeft);
        Input.Release(Key.MouseLeft);
        Step();
    }
}
