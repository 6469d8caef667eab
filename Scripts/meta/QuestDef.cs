namespace Game;

/// <summary>A contract that the guild offers: bring samples, or defeat a number of one family, for Monster or Crystal Cores.</summary>
public sealed record QuestDef
{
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
}
