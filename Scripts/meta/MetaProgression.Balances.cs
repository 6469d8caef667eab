namespace Game;

// What the account has in Monster Cores (MC) and Crystal Cores (CC). The server keeps the books; this is its last word.
public sealed partial class MetaProgression
{
    readonly Saved<int> cores = new("meta_cores");
    readonly Saved<long>
        pending = new("meta_mcPending"), creditedToday = new("meta_mcCreditedToday"),
        dailyCap = new("meta_mcDailyCap", Balance.mcDailyCapFallback), vaultCap = new("meta_mcVaultCap", Balance.mcVaultCapFallback),
        earned = new("meta_totalMcEarned"), spent = new("meta_totalMcSpent"), converted = new("meta_totalMcConverted");
    readonly Saved<float> paid = new("meta_totalQuorlPaid"), paidOut = new("meta_totalQuorlSpent");
    readonly Saved<string> creditedDate = new("meta_mcCreditedTodayDate"), releasedAt = new("meta_mcLastReleaseAt");

    public event Action<int>? OnCoresChanged;
    public event Action? OnMcVaultChanged;

    /// <summary>MC to spend.</summary>
    public int permanentCores { get => cores; set => cores.Value = value; }

    /// <summary>MC in the guild vault: what came above the cap of a day.</summary>
    public long mcPendingBalance => pending;
    public long mcCreditedToday => creditedToday;
    public long mcDailyCap => dailyCap;
    public long mcVaultCap => vaultCap;
    public string mcCreditedTodayDate => creditedDate;
    public string mcLastReleaseAt => releasedAt;

    public long totalMcEarned => earned;
    public long totalMcSpent => spent;
    public long totalMcConverted => converted;

    /// <summary>CC received and spent.</summary>
    public float totalQuorlPaid => paid;
    public float totalQuorlSpent => paidOut;

    /// <summary>A million dust is 1 CC.</summary>
    public long ccCreditedTodayDust { get; private set; }
    public long ccDailyCapDust { get; private set; } = 250_000_000;
    public string ccCreditedTodayDate { get; private set; } = "";

    public int statGemFreeResetsRemaining { get; private set; } = 2;
    public long statGemNextCostMc { get; private set; }
    public List<string> ownedSkins { get; private set; } = [];

    // ---- the server's word ----

    /// <summary>Everything that the server knows of the account, which is more than this.</summary>
    /// <param name="isOld">it has not heard of the last run yet; then only the books are taken over, which no run changes by itself</param>
    public void OverrideFromServer(ProgressionResult? p, bool isOld = false)
    {
        if (p == null) return;
        RunLedger.Instance?.SetResetGeneration(p.reset_generation);
        (pending.Value, creditedToday.Value) = (p.mc_pending_balance, p.mc_credited_today);
        (creditedDate.Value, releasedAt.Value) = (p.mc_credited_today_date, p.mc_last_release_at);
        (ccCreditedTodayDust, ccCreditedTodayDate) = (p.cc_credited_today_dust, p.cc_credited_today_date);
        if (p.cc_daily_cap_dust > 0) ccDailyCapDust = p.cc_daily_cap_dust;
        (earned.Value, spent.Value, converted.Value) = (p.total_mc_earned, p.total_mc_spent, p.total_mc_converted);
        (paid.Value, paidOut.Value) = (p.total_quorl_paid, p.total_quorl_spent);
        (statGemFreeResetsRemaining, statGemNextCostMc) = (p.stat_gem_free_resets_remaining, p.stat_gem_next_cost_mc);
        ownedSkins = [.. p.owned_skins];
        SetCores(p.total_mc_balance);
        OnMcVaultChanged.Raise();
        if (!isOld) TakeOverGrowth(p);
    }

    void TakeOverGrowth(ProgressionResult p)
    {
        (creditedLevel, highestCheckpointWave) = (p.credited_level, p.highest_checkpoint_wave);
        PlayerStats.Instance?.RestoreStatXPFromServer(
            [p.stat_xp_str, p.stat_xp_vit, p.stat_xp_spd, p.stat_xp_dex, p.stat_xp_int, p.stat_xp_def, p.stat_xp_eva, p.stat_xp_favor],
            [
                p.stat_xp_level_str, p.stat_xp_level_vit, p.stat_xp_level_spd, p.stat_xp_level_dex, p.stat_xp_level_int, p.stat_xp_level_def,
                p.stat_xp_level_eva, p.stat_xp_level_favor,
            ]);
        InventoryManager.Instance?.SetPetSlotFromServer(InventoryKeys.FromServerKey(p.pet_slot_item));
        OnCreditedLevelChanged.Raise(creditedLevel);        // also when it is the same: the server may not know the bags that come with it
        if (highestCheckpointWave > 0) OnCheckpointSaved.Raise(highestCheckpointWave);
    }

    /// <summary>What a run has brought.</summary>
    public void ApplyExtractResult(SubmitExtractResult? r)
    {
        if (r == null) return;
        (pending.Value, creditedToday.Value) = (r.mc_pending_balance_after, r.credited_today);
        if (r.daily_cap > 0) dailyCap.Value = r.daily_cap;
        if (r.vault_cap > 0) vaultCap.Value = r.vault_cap;
        earned.Value += r.mc_total_kept + r.mc_pending;
        SetCores(permanentCores + r.mc_direct + r.mc_penalty_kept);
        OnMcVaultChanged.Raise();
    }

    public void ApplyServerMcBalance(long newMcBalance) => SetCores(newMcBalance);

    public void ApplyMcSpend(long mcDebited, long newMcBalance)
    {
        spent.Value += mcDebited;
        SetCores(newMcBalance);
    }

    public void ApplyConversion(long mcDebited, float ccReceived, long newMcBalance)
    {
        converted.Value += mcDebited;
        paid.Value += ccReceived;
        SetCores(newMcBalance);
        OnMcVaultChanged.Raise();
    }

    public void ApplyCcSpend(float ccDebited)
    {
        paidOut.Value += ccDebited;
        OnMcVaultChanged.Raise();
    }

    void SetCores(long balance)
    {
        permanentCores = (int)Math.Clamp(balance, 0, int.MaxValue);
        OnCoresChanged.Raise(permanentCores);
    }

    // ---- skins ----

    public bool IsSkinOwned(string? skinId) => !string.IsNullOrEmpty(skinId) && ownedSkins.Contains(skinId);

    /// <summary>Until the server lists it.</summary>
    public void ApplyLocalSkinUnlock(string? skinId)
    {
        if (!string.IsNullOrEmpty(skinId) && !IsSkinOwned(skinId)) ownedSkins.Add(skinId);
    }
}
