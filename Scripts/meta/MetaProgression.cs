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

    public bool IsCheckpointWave(int wave) => IsEach(Balance.checkpointWaveInterval, wave);
    public bool IsPortalWave(int wave) => IsEach(Balance.bossWaveInterval, wave);

    static bool IsEach(int interval, int number) => interval > 0 && number % interval == 0;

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
        int points = Maths.Round(Balance.extractPointPercent * CalculateRunPoints(runLevel));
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
        int credited = (int)MathF.Ceiling(Balance.deathPointPercent * levels), points = PointsOf(credited, doubleInterval: 10);
        int kept = (int)MathF.Ceiling(Balance.deathCoreCreditPercent * runCores);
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

    /// <summary>Stat points for all levels that are new.</summary>
    public int CalculateRunPoints(int runLevel) => PointsOf(Math.Max(0, runLevel - creditedLevel), Balance.levelPointDoubleInterval);

    public int GetPointsForLevel(int level) =>
        level <= creditedLevel ? 0 : IsEach(Balance.levelPointDoubleInterval, level) ? 2 : 1;

    /// <summary>One for each of the next levels, and one more for the round ones.</summary>
    int PointsOf(int levels, int doubleInterval) =>
        doubleInterval <= 0 ? levels : levels + (creditedLevel + levels) / doubleInterval - creditedLevel / doubleInterval;

    void Credit(int levels)
    {
        if (levels == 0) return;
        creditedLevel += levels;
        OnCreditedLevelChanged.Raise(creditedLevel);
    }

    // ---- what the credited level opens ----

    public int GetConsumableSlots() => 1 + CountReached(Balance.consumableSlotsCurveLevels);
    public int GetConsumableMaxStack() => 1 + CountReached(Balance.consumableStackCurveLevels);

    int CountReached(int[] levels) => Array.FindLastIndex(levels, IsReached) + 1;
    bool IsReached(int level) => creditedLevel >= level;
}
