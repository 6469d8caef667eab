using System.Net.Http;
using Messages;

namespace Tools;

/// <summary>Gives a run all that its display can tell.</summary>
static class FullDisplay
{
    static readonly (QuestSampleType Sample, int Count)[] samples =
        [(QuestSampleType.SlimeSample, 12), (QuestSampleType.SplitterSample, 5), (QuestSampleType.BossSlimeSample, 1)];

    public static void Fill()
    {
        Web.AnswerBy(new GuildBoard());
        QuestSystem.Ensure().RefreshFromServerAsync(includeTutorial: false, force: true).GoOn();
        QuestSystem.Ensure().AcceptProvingQuest();
        QuestSystem.Ensure().NotifyBossKilled();
        QuestSystem.Ensure().OnLevelReached(10);
        foreach (var (sample, count) in samples) QuestSystem.Ensure().AddPendingRunSample(sample, count);

        var inventory = InventoryManager.Instance!;
        Balance.bagSlotTestMode = true;
        foreach (var (slot, item, count) in (ReadOnlySpan<(int, ShopItemType, int)>)
            [(0, ShopItemType.HealthPotion, 3), (1, ShopItemType.PureWater, 2), (2, ShopItemType.ManasMagnet, 1)])
        {
            inventory.AddToInventory(item, count);
            inventory.EquipToBag(slot, item, count);
        }
        inventory.TryPickupItem(ShopItemType.SuperPotion);
        foreach (var type in (ReadOnlySpan<ShopItemType>)[ShopItemType.HiPotion, ShopItemType.HiPotion, ShopItemType.StatGem]) inventory.TryPickupItem(type);
        inventory.AddItem(ShopItemType.Orby);
        inventory.EquipPet(ShopItemType.Orby);
        PetSystem.Instance!.RestoreFromServer("orby", 6, 41);
        SaveStateManager.Instance!.SaveState();
        PlayerStats.Instance!.RestoreFromSaveData(42, 38, 27, 19, 31, 0, 24, 12, 8, unspent: 0);
        foreach (var stat in Enum.GetValues<StatType>()) PlayerStats.Instance.AddStatXP(stat, 0.5f + (int)stat % 3);
    }

    /// <summary>What the guild has posted, and the Guardian taken.</summary>
    sealed class GuildBoard : HttpMessageHandler
    {
        static readonly (string Art, string Family, int Required)[] contracts =
        [
            ("SlimeContract", "", 20), ("SplitterContract", "", 5), ("SporekinContract", "sporekin", 50),
            ("BossSlimeContract", "", 2), ("RedDragonContract", "", 3),
        ];

        static readonly ListContractsResult board = new()
        {
            ok = true,
            contracts = [.. contracts.Select(it => new ContractTemplateRow
            {
                contract_key = it.Art, subject_art_key = it.Art, required_count = it.Required,
                objectives = it.Family == "" ? [] : [new() { kind = "kill_count", enemy_family = it.Family }],
            })],
            player_contracts = [.. contracts.Select(it => new PlayerContractRow { contract_key = it.Art })],
        };

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent(Wire.Write(board)) });
    }

    /// <summary>Unfolds contracts and loot, or folds them again.</summary>
    public static void PressTrays()
    {
        foreach (string tray in (ReadOnlySpan<string>)["QuestSampleTracker", "ExtractLootTray"]) World.Root[tray].GetInChildren<Button>()!.Press();
    }
}
