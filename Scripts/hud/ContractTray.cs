namespace Game;

/// <summary>The contracts that the Guardian has taken, and how far he is with each.</summary>
sealed class ContractTray() : Tray("QuestSampleTracker", "ContractRow", top: 282, rowsInColumn: QuestSystem.MAX_CONCURRENT, columns: 1)
{
    protected override void OnStart()
    {
        var quests = QuestSystem.Ensure();
        quests.OnContractsChanged += MarkStale;
        quests.OnRunKillProgressChanged += MarkStale;
        ContractSystem.Ensure().OnSampleProgressChanged += _ => MarkStale();
    }

    protected override void Refresh()
    {
        TrayRow[] rows = [.. QuestSystem.Ensure().ActiveContracts.Take(MostRows).Select(MakeRow)];
        if (rows.Length == 0) Hide();
        else Show($"CONTRACTS  {rows.Length}/{MostRows}", rows[0].Accent, rows);
    }

    static TrayRow MakeRow(ActiveContract contract)
    {
        var def = QuestSystem.GetQuestDef(contract.questId) ?? new();
        var (current, required, isComplete) = QuestSystem.Ensure().GetProgress(contract.questId);
        string subject = def.killBased
            ? "SLAY " + QuestSystem.EnemyFamilyNoun(def.enemyFamily).ToUpperInvariant() : InventoryKeys.ToQuestSampleShortLabel(def.sampleType);
        return new($"{subject}  {current} / {required}{(isComplete ? "  ✓" : "")}", ColorOf(def.sampleType), ItemIconStudio.GetQuest(def.sampleType),
            isComplete ? 1 : Maths.Part(current, 0, required));
    }
}
