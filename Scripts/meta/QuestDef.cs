namespace Game;

/// <summary>A contract that the guild offers: bring samples, or defeat a number of one family, for Monster or Crystal Cores.</summary>
public sealed record QuestDef
{
    static readonly Dictionary<string, (QuestSampleType Sample, Color Color)> subjects = new()
    {
        ["SlimeContract"]     = (QuestSampleType.SlimeSample,     new(0.95, 0.3, 0.3)),
        ["SplitterContract"]  = (QuestSampleType.SplitterSample,  new(0.3, 0.85, 0.4)),
        ["SporekinContract"]  = (QuestSampleType.SporekinSample,  new(0.74, 0.56, 1)),
        ["BossSlimeContract"] = (QuestSampleType.BossSlimeSample, new(0.3, 0.55, 0.95)),
        ["RedDragonContract"] = (QuestSampleType.DragonScale,     new(1, 0.32, 0.18)),
    };

    public string questId { get; init; } = "";
    public string displayName { get; init; } = "";
    public LicenseRank requiredRank { get; init; }
    public QuestSampleType sampleType { get; init; }        // none, where kills count
    public int requiredCount { get; init; }
    public float dropChance { get; init; }                  // of the sample, 0 to 1
    public int costCC { get; init; }
    public int rewardCC { get; init; }
    public Color displayColor { get; init; } = Color.White;
    public string loreBlurb { get; init; } = "";
    public string subjectArtKey { get; init; } = "";
    public bool isLocked { get; init; }
    public bool killBased { get; init; }
    public string enemyFamily { get; init; } = "";          // whose kills count
    public bool paysMc { get; init; }                       // fee and reward are Monster Cores
    public int costMC { get; init; }
    public int rewardMC { get; init; }
    public bool isTutorial { get; init; }

    public static QuestDef From(ContractTemplateRow row)
    {
        var (sample, color) = subjects.GetValueOrDefault(row.subject_art_key, (QuestSampleType.None, Color.White));
        var kills = Array.Find(row.objectives, objective => objective is { kind: "kill_count" });
        bool isMc = row.reward_currency == "mc";
        int cost = ToWhole(row.accept_fee_dust), reward = ToWhole(row.payout_dust);
        return new()
        {
            questId = row.contract_key,
            displayName = row.display_name == "" ? row.contract_key : row.display_name,
            requiredRank = ParseRank(row.required_rank),
            sampleType = sample,
            requiredCount = Math.Max(0, row.required_count),
            dropChance = Math.Clamp(row.sample_drop_chance, 0, 1),
            costCC = isMc ? 0 : cost,
            rewardCC = isMc ? 0 : reward,
            costMC = isMc ? cost : 0,
            rewardMC = isMc ? reward : 0,
            displayColor = color,
            loreBlurb = row.lore_blurb,
            subjectArtKey = row.subject_art_key,
            isLocked = row.is_locked,
            killBased = kills != null || row.contract_key == "slime_culling_tutorial",
            enemyFamily = kills?.enemy_family ?? "",
            paysMc = isMc,
            isTutorial = row.is_tutorial_only,
        };

        int ToWhole(long amount) => (int)Math.Clamp(isMc ? amount : amount / CrystalCores.DUST, 0, int.MaxValue);
    }

    /// <summary>None for what is no rank.</summary>
    public static LicenseRank ParseRank(string text) =>
        (LicenseRank)Math.Max(0, Array.FindIndex(Enum.GetNames<LicenseRank>(), name => name.Equals(text, StringComparison.OrdinalIgnoreCase)));
}
