namespace Game;

/// <summary>What a contract asks for, what it pays, and whether the player can take it now.</summary>
/// <param name="Tag">what its bar says: the price, or what is in the way</param>
/// <param name="LongTag">the same on the contract itself</param>
public readonly record struct QuestTerms(bool CanTake, Color Color, string Tag, string LongTag)
{
    static readonly Color take = new(0.2, 0.4, 0.55), active = new(0.2, 0.55, 0.3), locked = new(0.45, 0.47, 0.52), unaffordable = new(0.65, 0.3, 0.3);

    public static QuestTerms Of(QuestDef def)
    {
        var guild = QuestSystem.Ensure();
        bool isFull = guild.ActiveCount >= QuestSystem.MAX_CONCURRENT, isLicensed = guild.HasGLicense || TutorialManager.IsTourActive || def.paysMc;
        bool canPay = def.paysMc ? MetaProgression.Instance?.permanentCores >= def.costMC : guild.CanPay(def.costCC * CrystalCores.DUST);
        if (guild.HasActiveContract(def.questId)) return No(active, "ACCEPTED", "ALREADY ACTIVE");
        if (def.isLocked) return No(locked, $"LOCKED - {def.requiredRank} RANK", $"LOCKED - REQUIRES {def.requiredRank} RANK");
        if (!def.paysMc && guild.CurrentRank < def.requiredRank) return No(locked, $"REQUIRES {def.requiredRank} LICENSE");
        if (!isLicensed) return No(locked, "G LICENSE REQUIRED");
        if (isFull) return No(locked, $"MAX {QuestSystem.MAX_CONCURRENT}/{QuestSystem.MAX_CONCURRENT}");
        if (!canPay) return No(unaffordable, def.paysMc ? $"NEED {def.costMC:N0} MC" : $"NEED {def.costCC} CC");
        string price = !def.paysMc ? $"PAY {def.costCC} CC TAX" : def.costMC > 0 ? $"PAY {def.costMC:N0} MC" : "FREE";
        return new(true, take, price, price);
    }

    static QuestTerms No(Color color, string tag, string? longTag = null) => new(false, color, tag, longTag ?? tag);

    /// <summary>"30 splitters", "15 Slime Samples".</summary>
    public static string GetPrey(QuestDef def) => def.killBased
        ? $"{def.requiredCount} {QuestSystem.EnemyFamilyNoun(def.enemyFamily)}"
        : $"{def.requiredCount} {InventoryKeys.ToQuestSampleDisplayName(def.sampleType)}{(def.requiredCount == 1 ? "" : "s")}";

    public static string GetReward(QuestDef def)
    {
        int tax = QuestSystem.Ensure().ComputeGuildTaxCC(def.rewardCC);
        return def.paysMc ? $"{def.rewardMC:N0} MC" : tax <= 0 ? $"{def.rewardCC:N0} CC" : $"{def.rewardCC + tax:N0} - {tax:N0} Tax = {def.rewardCC:N0} CC";
    }

    public static Sprite? LoadContractSprite(QuestDef def) => Resources.Load<Sprite>($"QuestContracts/{def.subjectArtKey}");
}
