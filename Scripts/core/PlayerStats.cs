namespace Game;

/// <summary>
/// What the Guardian is good at. Eight stats grow by use and by points that the player places; a ninth, PER, by points
/// alone. A run adds to all of them for as long as it lasts.
/// </summary>
public sealed partial class PlayerStats : Service<PlayerStats>
{
    /// <summary>All that is known of one stat.</summary>
    sealed class Stat
    {
        public int Permanent, Run, Pending, Manual;             // points; the manual ones were placed by hand and are part of the permanent
        public float XP;                                        // towards the next level
        public int Level;
        public float Activity, Fraction;                        // since the last playstyle bonus; of a point that this bonus still owes
        public int TutorialLevels;                              // shown, but not real
        public (int Permanent, float XPPercent) BeforeRun;
    }

    public static readonly string[] StatNames = ["STR", "VIT", "SPD", "DEX", "INT", "DEF", "EVA", "FAV"];

    readonly Stat[] stats = [.. StatNames.Select(_ => new Stat())];
    int runPER, manuallyAllocatedPER;

    public event Action<int>? OnRunLevelUp, OnAttackSlotUnlocked, OnPerkSlotUnlocked;
    public event Action? OnStatsChanged;

    public static int MAX_STAT_LEVEL => Balance.maxStatLevel;
    public static int PER_STAT_BASE_CAP => Balance.perStatBaseCap;
    public static int MAX_STAT_POINTS => Balance.maxStatPoints;

    public int permanentPER { get; private set; }
    public int unspentStatPoints { get; private set; }
    public int totalLevelsEverReached { get; private set; }
    public int permanentAttackSlots { get; private set; } = 3;
    public int permanentPerkSlots { get; private set; } = 2;
    public int runLevel { get; private set; } = 1;

    public int GetMaxAttackSlots() => Math.Clamp(permanentAttackSlots, 3, 10);
    public int GetMaxPerkSlots() => Math.Clamp(permanentPerkSlots, 2, 10);
    public int GetPreRunPermanentLevel(int statIndex) => Find(statIndex)?.BeforeRun.Permanent ?? 0;
    public float GetPreRunPermanentXPPercent(int statIndex) => Find(statIndex)?.BeforeRun.XPPercent ?? 0;

    Stat? Find(int statIndex) => (uint)statIndex < stats.Length ? stats[statIndex] : null;

    protected override void OnCreate() => LoadPermanentStats();

    protected override void OnStart()
    {
        if (ExperienceSystem.Instance is { } experience) experience.OnLevelUp += HandleLevelUp;
        if (MetaProgression.Instance is { } progress) progress.OnCreditedLevelChanged += _ => SyncSlotsFromProgression();
        OnStatsChanged.Raise();
    }

    public void StartNewRun()
    {
        for (int i = 0; i < stats.Length; i++) (stats[i].BeforeRun, stats[i].Run) = ((stats[i].Permanent, GetStatXPPercent(i)), 0);
        (runLevel, runPER) = (1, 0);
        ResetPending();
        SyncSlotsFromProgression();
        Store.Save();
        OnStatsChanged.Raise();
    }

    /// <summary>Now and then, a level of the run strengthens everything.</summary>
    void HandleLevelUp(int newLevel)
    {
        runLevel = newLevel;
        Run(ShowLevelUp());
        if (Balance.runStatBonusInterval > 0 && runLevel % Balance.runStatBonusInterval == 0)
        {
            foreach (var stat in stats) stat.Run++;
            runPER++;
        }
        OnRunLevelUp.Raise(runLevel);
        OnStatsChanged.Raise();
    }

    /// <summary>The account's level opens slots for attacks and perks.</summary>
    public void SyncSlotsFromProgression()
    {
        var (level, attackSlots, perkSlots) = (MetaProgression.Instance?.creditedLevel ?? 0, permanentAttackSlots, permanentPerkSlots);
        permanentAttackSlots = Math.Min(Balance.baseAttackSlots + level / Balance.attackSlotInterval, Balance.maxSlots);
        int further = level < Balance.firstPerkSlotLevel ? 0 : 1 + (level - Balance.firstPerkSlotLevel) / Balance.perkSlotInterval;
        permanentPerkSlots = Math.Min(Balance.basePerkSlots + further, Balance.maxSlots);
        SavePermanentStats();
        if (permanentAttackSlots > attackSlots) OnAttackSlotUnlocked.Raise(permanentAttackSlots);
        if (permanentPerkSlots > perkSlots) OnPerkSlotUnlocked.Raise(permanentPerkSlots);
    }
}
