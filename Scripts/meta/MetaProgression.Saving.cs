using System.Globalization;

namespace Game;

// What outlives the program.
public sealed partial class MetaProgression
{
    delegate ref T Place<T>(MetaProgression it);

    static readonly (string Key, Place<int> Place)[] numbers =
    [
        ("meta_creditedLevel",  static it => ref it.creditedLevel),
        ("meta_checkpointWave", static it => ref it.highestCheckpointWave),
        ("meta_cores",          static it => ref it.permanentCores),
        ("meta_enemiesKilled",  static it => ref it.lifetimeEnemiesKilled),
        ("meta_highestWave",    static it => ref it.highestWaveReached),
    ];

    static readonly (string Key, Place<long> Place)[] amounts =
    [
        ("meta_mcPending",        static it => ref it.mcPendingBalance),
        ("meta_mcCreditedToday",  static it => ref it.mcCreditedToday),
        ("meta_mcDailyCap",       static it => ref it.mcDailyCap),
        ("meta_mcVaultCap",       static it => ref it.mcVaultCap),
        ("meta_totalMcEarned",    static it => ref it.totalMcEarned),
        ("meta_totalMcSpent",     static it => ref it.totalMcSpent),
        ("meta_totalMcConverted", static it => ref it.totalMcConverted),
    ];

    static readonly (string Key, Place<float> Place)[] decimals =
    [
        ("meta_totalQuorlPaid",  static it => ref it.totalQuorlPaid),
        ("meta_totalQuorlSpent", static it => ref it.totalQuorlSpent),
    ];

    static readonly (string Key, Place<string> Place)[] texts =
    [
        ("meta_mcCreditedTodayDate", static it => ref it.mcCreditedTodayDate),
        ("meta_mcLastReleaseAt",     static it => ref it.mcLastReleaseAt),
    ];

    const string FORMER_CORES = "meta_gold";

    /// <summary>Where all of it is stored.</summary>
    internal static IEnumerable<string> Keys =>
        [.. numbers.Select(it => it.Key), .. amounts.Select(it => it.Key), .. decimals.Select(it => it.Key), .. texts.Select(it => it.Key), FORMER_CORES];

    public void Load()
    {
        if (Store.Has(FORMER_CORES) && !Store.Has("meta_cores"))
        {
            Store.Set("meta_cores", Store.GetInt(FORMER_CORES));
            Store.Delete(FORMER_CORES);
        }
        foreach (var (key, place) in numbers) place(this) = Store.GetInt(key, place(this));
        foreach (var (key, place) in amounts) place(this) = ParseLongPref(key, place(this));
        foreach (var (key, place) in decimals) place(this) = Store.GetFloat(key, place(this));
        foreach (var (key, place) in texts) place(this) = Store.GetText(key, place(this));
    }

    public void Save()
    {
        foreach (var (key, place) in numbers) Store.Set(key, place(this));
        foreach (var (key, place) in amounts) Store.Set(key, place(this).ToString(CultureInfo.InvariantCulture));
        foreach (var (key, place) in decimals) Store.Set(key, place(this));
        foreach (var (key, place) in texts) Store.Set(key, place(this));
        Store.Save();
    }

    /// <summary>The store's own numbers are too small for some balances, so these stand there as texts.</summary>
    public static long ParseLongPref(string key, long fallback) =>
        long.TryParse(Store.GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long amount) ? amount : fallback;

    public void ResetAll()
    {
        permanentCores = creditedLevel = highestCheckpointWave = lifetimeEnemiesKilled = highestWaveReached = 0;
        Save();
    }
}
