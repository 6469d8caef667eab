using Messages;

namespace Tests;

public class HudCostTests : Play
{
    sealed class Nobody : IPainter
    {
        public void Draw(in Quad quad) { }
    }

    /// <summary>All that the display can tell, with both trays unfolded.</summary>
    [Fact]
    public void An_unfolded_display_leaves_no_garbage_while_its_texts_stay()
    {
        Balance.bagSlotTestMode = true;
        foreach (var service in (ReadOnlySpan<Component>)
        [
            new PauseManager(), new GameInputManager(), new PoolManager(), new InventoryManager(), new PetSystem(), new PlayerStats(), new PerkManager(),
            new ResourceManager(), new ExperienceSystem(), new WaveManager(), new SaveStateManager(), new RunLedger(),
        ])
            World.Add(service);
        World.Add(new SceneObject("Player", new PlayerHealth()) { Tag = "Player" });
        var quests = World.Add(new QuestSystem());
        World.Add(new Canvas("UICanvas", 200, new RunHUD()) { HeightWeight = 1 });
        new ScriptedServer().Answer("list-contracts", new ListContractsResult
        {
            ok = true,
            contracts = [new() { contract_key = "one", subject_art_key = "SlimeContract", required_count = 20 }],
            player_contracts = [.. Enumerable.Repeat(new PlayerContractRow { contract_key = "one" }, QuestSystem.MAX_CONCURRENT)],
        });
        quests.RefreshFromServerAsync(includeTutorial: false, force: true).GoOn();
        quests.AcceptProvingQuest();
        var bag = InventoryManager.Instance!;
        bag.FillBagsForTesting();
        foreach (var type in Enum.GetValues<ShopItemType>()) bag.TryPickupItem(type);
        bag.AddItem(ShopItemType.Orby);
        bag.EquipPet(ShopItemType.Orby);
        SaveStateManager.Instance!.SaveState();
        Step(seconds: 0.5f);
        foreach (string tray in (string[])["QuestSampleTracker", "ExtractLootTray"]) World.Root[tray].GetInChildren<Button>(activeOnly: true)!.Press();
        Step(seconds: 2);

        var painter = new Nobody();
        int rounds = 0;                                 // until the compiler has improved what runs often, numbers are boxed to be written
        while (rounds < 300 && GarbageOf(Show) > 0)
        {
            rounds++;
            Step(seconds: 5);
        }
        Assert.True(rounds < 300);

        void Show()
        {
            Step();
            Canvas.PaintAll(painter);
        }
    }
}
