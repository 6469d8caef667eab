namespace Game;

// What the account has in Monster Cores (MC) and Crystal Cores (CC). The server keeps the books; this is its last word.
public sealed partial class MetaProgression
{
    public int permanentCores;                                  // MC to spend
    public long mcPendingBalance;                               // MC in the guild vault: above what a day credits
    public long mcCreditedToday, mcDailyCap = Balance.mcDailyCapFallback, mcVaultCap = Balance.mcVaultCapFallback;
    public string mcCreditedTodayDate = "", mcLastReleaseAt = "";
    public long totalMcEarned, totalMcSpent, totalMcConverted;

    public long ccCreditedTodayDust, ccDailyCapDust = 250_000_000;      // a million dust is 1 CC
    public string ccCreditedTodayDate = "";
    public float totalQuorlPaid, totalQuorlSpent;               // CC

    public int statGemFreeResetsRemaining = 2;
    public long statGemNextCostMc;
    public List<string> ownedSkins = [];

    public void ApplyServerMcBalance(long newMcBalance) => SetCores(newMcBalance);

    public void ApplyMcSpend(long mcDebited, long newMcBalance)
    {
        totalMcSpent += mcDebited;
        SetCores(newMcBalance);
    }

    public void ApplyConversion(long mcDebited, float ccReceived, long newMcBalance)
    {
        totalMcConverted += mcDebited;
        totalQuorlPaid += ccReceived;
        SetCores(newMcBalance);
        OnMcVaultChanged.Raise();
    }

    public void ApplyCcSpend(float ccDebited)
    {
        totalQuorlSpent += ccDebited;
        OnMcVaultChanged.Raise();
        Save();
    }

    void SetCores(long balance)
    {
        permanentCores = (int)Math.Clamp(balance, 0, int.MaxValue);
        OnCoresChanged.Raise(permanentCores);
        Save();
    }

    public bool IsSkinOwned(string? skinId) => !string.IsNullOrEmpty(skinId) && ownedSkins.Contains(skinId);

    /// <summary>Until the server lists it.</summary>
    public void ApplyLocalSkinUnlock(string? skinId)
    {
        if (!string.IsNullOrEmpty(skinId) && !IsSkinOwned(skinId)) ownedSkins.Add(skinId);
    }
}
