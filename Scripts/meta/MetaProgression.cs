namespace Game;

/// <summary>What the account has earned over all runs, and how much of each run it keeps.</summary>
public sealed partial class MetaProgression : Service<MetaProgression>
{
    readonly Saved<int>
        level = new("meta_creditedLevel"), checkpoint = new("meta_checkpointWave"),
        enemiesKilled = new("meta_enemiesKilled"), highestWave = new("meta_highestWave");

    public event Action<int>? OnCreditedLevelChanged, OnCheckpointSaved;

    /// <summary>The highest that is banked: only a run's levels above it are new.</summary>
    public int creditedLevel { get => level; set => level.Value = value; }

    /// <summary>From where a run can go on; 0 for none.</summary>
    public int highestCheckpointWave { get => checkpoint; set => checkpoint.Value = value; }

    public int lifetimeEnemiesKilled => enemiesKilled;
    public int highestWaveReached => highestWave;

    // ---- checkpoints ----

    public bool IsCheckpointWave(int wave) => Balance.checkpointWaveInterval > 0 && wave % Balance.checkpointWaveInterval == 0;

    public void TrySaveCheckpoint(int wave)
    {
        if (!IsCheckpointWave(wave) || wave <= highestCheckpointWave) return;
        highestCheckpointWave = wave;
        OnCheckpointSaved.Raise(wave);
    }

    public void ApplyCheckpointMirrorFromLocalSave(int checkpointWave)
    {
        if (checkpointWave > 0) highestCheckpointWave = checkpointWave;
    }

    // ---- the end of a run ----

    /// <summary>Everything that the run has earned counts.</summary>
    public RunEndResult ProcessExtraction(int runCores, int runLevel)
    {
        int levels = Math.Max(0, runLevel - creditedLevel);
        int points = Maths.Round(Balance.extractPointPercent * PointsOf(levels, Balance.levelPointDoubleInterval));
        Credit(levels);
        return new()
        {
            wasExtraction = true, coresEarned = runCores, coresKept = runCores,
            newLevelsReached = levels, levelsCredited = levels, pointsAwarded = points, newCreditedLevel = creditedLevel,
        };
    }

    /// <summary>A death, or a run given up, keeps only a part.</summary>
    public RunEndResult ProcessDeath(int runCores, int runLevel)
    {
        int levels = Math.Max(0, runLevel - creditedLevel);
        int credited = DeathTerms.KeepLevels(levels), points = PointsOf(credited, doubleInterval: 10);
        int kept = DeathTerms.KeepCores(runCores);
        Credit(credited);
        return new()
        {
            coresEarned = runCores, coresKept = kept, coresLost = runCores - kept,
            newLevelsReached = levels, levelsCredited = credited, levelsLost = levels - credited,
            pointsAwarded = points, newCreditedLevel = creditedLevel,
        };
    }

    public void RecordRunEnd(int killed, int wave)
    {
        enemiesKilled.Value += killed;
        highestWave.Value = Math.Max(highestWave, wave);
    }

    /// <summary>Stat points: one for each of the next levels, and one more for the round ones.</summary>
    int PointsOf(int levels, int doubleInterval) =>
        doubleInterval <= 0 ? levels : levels + (creditedLevel + levels) / doubleInterval - creditedLevel / doubleInterval;

    void Credit(int levels)
    {
        if (levels == 0) return;
        creditedLevel += levels;
        OnCreditedLevelChanged.Raise(creditedLevel);
    }

    /// <summary>How many of an item fit into one slot of the bag.</summary>
    public int GetConsumableMaxStack() => GetConsumableMaxStackAt(creditedLevel);

    public static int GetConsumableMaxStackAt(int accountLevel)
    {
        var levels = Balance.consumableStackCurveLevels;
        int reached = levels.Length;
        while (reached > 0 && accountLevel < levels[reached - 1]) reached--;
        return reached + 1;
    }
}
