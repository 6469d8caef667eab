namespace Game;

/// <summary>The perks of this run and what they are worth. Each can be taken several times; every further stack counts more.</summary>
public sealed partial class PerkManager : Service<PerkManager>
{
    readonly Dictionary<PerkType, int> activePerks = [];

    public event Action<PerkType, int>? OnPerkAcquired;
    public event Action? OnPerksChanged;

    protected override void OnSecondCopy() => Destroy();

    public int GetStacks(PerkType type) => activePerks.GetValueOrDefault(type);
    public bool HasPerk(PerkType type) => activePerks.ContainsKey(type);
    public int GetActivePerkCount() => activePerks.Count;
    public Dictionary<PerkType, int> GetAllPerks() => new(activePerks);

    /// <summary>A new one needs a free slot, one that he has room for another stack.</summary>
    public bool CanAcquirePerk(PerkType type) => HasPerk(type)
        ? GetStacks(type) < Balance.maxPerkStacks
        : activePerks.Count < (PlayerStats.Instance?.GetMaxPerkSlots() ?? Balance.basePerkSlots);

    public void AcquirePerk(PerkType type)
    {
        if (!CanAcquirePerk(type)) return;
        activePerks[type] = GetStacks(type) + 1;
        OnPerkAcquired.Raise(type, GetStacks(type));
        OnPerksChanged.Raise();
    }

    public void ClearForNewRun()
    {
        activePerks.Clear();
        OnPerksChanged.Raise();
    }

    // ---- what they are worth ----

    // Extra points of STR, VIT, SPD, INT, DEF and FAVOR.
    public int GetGravityStonePoints() => GetAcceleratingPoints(GetStacks(PerkType.GravityStone));
    public int GetVitalityStonePoints() => GetAcceleratingPoints(GetStacks(PerkType.VitalityStone));
    public int GetQuickStonePoints() => GetAcceleratingPoints(GetStacks(PerkType.QuickStone));
    public int GetOmniStonePoints() => GetAcceleratingPoints(GetStacks(PerkType.OmniStone));
    public int GetEarthStonePoints() => GetAcceleratingPoints(GetStacks(PerkType.EarthStone));
    public int GetSurgeStonePoints() => GetAcceleratingPoints(GetStacks(PerkType.SurgeStone));

    public bool CanHealDyingTree() => HasPerk(PerkType.VitalityStone);
    public float GetTreeHealMultiplier() => 1 + GetStacks(PerkType.VitalityStone);
    public float GetEVAXPMultiplier() => GetAcceleratingMultiplier(GetStacks(PerkType.ShadeStep));
    public float GetFavorMultiplier() => GetAcceleratingMultiplier(GetStacks(PerkType.TheDove));
    public float GetPickupRangeMultiplier() => VacuumRange(GetStacks(PerkType.VacuumStone));
    public float GetXPPickupValueMultiplier() => 1 + Balance.vacuumValueBoostPerStack * GetStacks(PerkType.VacuumStone);
    public float GetCorePickupRangeMultiplier() => PouchRange(GetStacks(PerkType.GoldenManaPouch));
    public float GetCoreDropValueMultiplier() => 1 + Balance.pouchValueBoostPerStack * GetStacks(PerkType.GoldenManaPouch);
    public float GetCritCeiling() => CritCeiling(GetStacks(PerkType.SurgeStone));

    /// <summary>Metres.</summary>
    public float GetShadeStepWarningBonus() => 0.5f * GetStacks(PerkType.ShadeStep);

    /// <summary>Seconds.</summary>
    public float GetStunStoneBonus() => 0.1f * GetStacks(PerkType.StunStone);

    /// <summary>0: nothing stuns a boss.</summary>
    public float GetBossStunEffectiveness() => GetStacks(PerkType.StunStone) switch { < 5 => 0, < 10 => 0.5f, _ => 1 };

    /// <summary>How much shorter the time is in which an enemy cannot be stunned again: 0 to 1.</summary>
    public float GetStunIframeReduction(bool forBoss) => Maths.Part(GetStacks(PerkType.StunStone), forBoss ? 5 : 0, forBoss ? 10 : 5);

    public static int GetAcceleratingPoints(int stacks)
    {
        int sum = 0;
        foreach (int points in Balance.perkStackPointCurve.AsSpan(0, Math.Min(stacks, Balance.perkStackPointCurve.Length))) sum += points;
        return sum;
    }

    public static float GetAcceleratingMultiplier(int stacks) =>
        stacks < 1 ? 1 : Balance.perkStackMultiplierCurve[Math.Min(stacks, Balance.perkStackMultiplierCurve.Length) - 1];

    static float CritCeiling(int stacks) => float.Lerp(Balance.critCeilingBase, Balance.critCeilingMax, MathF.Min(1, stacks / 10f));
    static float VacuumRange(int stacks) => 1 + stacks * stacks * 0.0275f;
    static float PouchRange(int stacks) => 1 + 4 * MathF.Pow(stacks / 10f, 3);
}
