namespace Game;

// What outlives the program, and what the server says of it.
public sealed partial class PlayerStats
{
    static readonly string[] permanentKeys = [.. Enum.GetNames<StatType>().Select(name => "p" + name)];
    static readonly string[]
        xpKeys = Keys("statXP_"), levelKeys = Keys("statXPLv_"), activityKeys = Keys("pActivity_"),
        fractionKeys = Keys("pFracBuf_"), manualKeys = Keys("pManual_");

    static string[] Keys(string prefix) => [.. StatNames.Select((_, index) => prefix + index)];

    public void SavePermanentStats()
    {
        for (int i = 0; i < stats.Length; i++)
        {
            var stat = stats[i];
            Store.Set(permanentKeys[i], stat.Permanent);
            Store.Set(xpKeys[i], stat.XP);
            Store.Set(levelKeys[i], stat.Level);
            Store.Set(activityKeys[i], stat.Activity);
            Store.Set(fractionKeys[i], stat.Fraction);
            Store.Set(manualKeys[i], stat.Manual);
        }
        Store.Set("pPER", permanentPER);
        Store.Set("pManualPER", manuallyAllocatedPER);
        Store.Set("pUnspent", unspentStatPoints);
        Store.Set("pTotalLevels", totalLevelsEverReached);
        Store.Set("pAtkSlots", permanentAttackSlots);
        Store.Set("pPerkSlots", permanentPerkSlots);
    }

    public void LoadPermanentStats()
    {
        Rename("pLUCK", "pFAVOR");
        Rename("pDODGE", "pEVA");
        for (int i = 0; i < stats.Length; i++)
        {
            var stat = stats[i];
            stat.XP = Store.GetFloat(xpKeys[i]);
            stat.Level = Store.GetInt(levelKeys[i]);
            stat.Permanent = Math.Max(0, Store.GetInt(permanentKeys[i], missing: stat.Level));
            stat.Activity = Store.GetFloat(activityKeys[i]);
            stat.Fraction = Store.GetFloat(fractionKeys[i]);
            stat.Manual = Store.GetInt(manualKeys[i]);
        }
        permanentPER = Store.GetInt("pPER");
        manuallyAllocatedPER = Store.GetInt("pManualPER");
        unspentStatPoints = Store.GetInt("pUnspent");
        totalLevelsEverReached = Store.GetInt("pTotalLevels");
        permanentAttackSlots = Store.GetInt("pAtkSlots", missing: 3);
        permanentPerkSlots = Store.GetInt("pPerkSlots", missing: 2);
    }

    static void Rename(string oldKey, string key)
    {
        if (Store.Has(key) || !Store.Has(oldKey)) return;
        Store.Set(key, Store.GetInt(oldKey));
        Store.Delete(oldKey);
    }

    public void ResetAllProgress()
    {
        foreach (string key in (string[])["pLUCK", "pDODGE", "pPER", "pManualPER", "pUnspent", "pTotalLevels", "pAtkSlots", "pPerkSlots",
            .. permanentKeys, .. xpKeys, .. levelKeys, .. activityKeys, .. fractionKeys, .. manualKeys]) Store.Delete(key);
        LoadPermanentStats();
        StartNewRun();
    }

    // ---- the server's word ----

    public void RestoreFromSaveData(int str, int vit, int spd, int dex, int intStat, int per, int def, int eva, int favor, int unspent)
    {
        int[] values = [str, vit, spd, dex, intStat, def, eva, favor];
        for (int i = 0; i < stats.Length; i++) stats[i].Permanent = Math.Clamp(values[i], 0, PER_STAT_BASE_CAP);
        ApplyStatGemReset(per, unspent);
    }

    public void RestoreStatXPFromServer(float[]? xp, int[]? xpLevels)
    {
        if (xp == null || xpLevels == null || Math.Min(xp.Length, xpLevels.Length) < stats.Length) return;
        for (int i = 0; i < stats.Length; i++)
            (stats[i].XP, stats[i].Level) = (MathF.Max(0, xp[i]), Math.Clamp(xpLevels[i], 0, MAX_STAT_LEVEL));
        SaveAndTell();
    }

    public void SnapshotStatXP(out float[] xp, out int[] levels) =>
        (xp, levels) = ([.. stats.Select(stat => stat.XP)], [.. stats.Select(stat => stat.Level)]);
}
