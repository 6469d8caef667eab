using System.Globalization;

namespace Game;

// The values of the fight that the server may replace, all together or none.
public sealed partial class GameBalanceConfig
{
    delegate ref float Place(GameBalanceConfig config);

    static readonly (string Key, Predicate<float> IsSound, Place Place)[] served =
    [
        ("balance_attack_damage_per_level",             IsAmount,   static it => ref it.attackDamagePerLevel),
        ("balance_attack_cooldown_reduction_per_level", IsPart,     static it => ref it.attackCooldownReductionPerLevel),
        ("balance_attack_range_per_level",              IsAmount,   static it => ref it.attackRangePerLevel),
        ("balance_gravity_well_base_damage",            IsAmount,   static it => ref it.gravityWellBaseDamage),
        ("balance_gravity_well_cooldown",               IsPositive, static it => ref it.gravityWellCooldown),
        ("balance_gravity_well_range",                  IsAmount,   static it => ref it.gravityWellRange),
        ("balance_gravity_well_behind_offset",          IsAmount,   static it => ref it.gravityWellBehindOffset),
        ("balance_gravity_well_pull_radius",            IsAmount,   static it => ref it.gravityWellPullRadius),
        ("balance_gravity_well_pull_radius_per_level",  IsAmount,   static it => ref it.gravityWellPullRadiusPerLevel),
        ("balance_gravity_well_pull_speed",             IsAmount,   static it => ref it.gravityWellPullSpeed),
        ("balance_gravity_well_duration",               IsPositive, static it => ref it.gravityWellDuration),
        ("balance_gravity_well_duration_per_level",     IsAmount,   static it => ref it.gravityWellDurationPerLevel),
        ("balance_gravity_well_tick_interval",          IsPositive, static it => ref it.gravityWellTickInterval),
        ("balance_gravity_well_crush_multiplier",       IsAmount,   static it => ref it.gravityWellCrushDamageMultiplier),
        ("balance_gravity_well_crush_stun",             IsAmount,   static it => ref it.gravityWellCrushStunDuration),
        ("balance_gravity_well_formation_spacing",      IsPositive, static it => ref it.gravWellFormationSpacing),
    ];

    public bool HasServerCombatBalance => combatBalanceRevision != "";

    /// <summary>Names the balance in force; "OFFLINE" as long as the server sent none.</summary>
    public string CombatBalanceRevision => HasServerCombatBalance ? combatBalanceRevision : "OFFLINE";

    /// <returns>false when anything was missing or out of range; then nothing has changed</returns>
    public bool ApplyServerCombatBalance(IReadOnlyDictionary<string, string>? map)
    {
        if (map == null || map.GetValueOrDefault("combat_balance_revision")?.Trim() is not { Length: > 0 } revision) return false;
        var values = new float[served.Length];
        for (int i = 0; i < served.Length; i++)
        {
            var (key, isSound, _) = served[i];
            bool isNumber = float.TryParse(map.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out values[i]);
            if (!isNumber || !isSound(values[i])) return false;
        }
        if (ReadCurve(map.GetValueOrDefault("balance_gravity_well_max_targets")) is not { } maxTargets) return false;

        for (int i = 0; i < served.Length; i++) served[i].Place(this) = values[i];
        (gravWellMaxTargets, combatBalanceRevision) = (maxTargets, revision);
        return true;
    }

    static bool IsAmount(float value) => value >= 0 && float.IsFinite(value);
    static bool IsPositive(float value) => value > 0 && float.IsFinite(value);
    static bool IsPart(float value) => value is >= 0 and < 1;

    /// <summary>One number above 0 for each attack level, separated by commas.</summary>
    int[]? ReadCurve(string? text)
    {
        string[] pieces = text?.Split(',') ?? [];
        var curve = new int[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
            if (!int.TryParse(pieces[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out curve[i]) || curve[i] <= 0) return null;
        return curve.Length == maxAttackLevel ? curve : null;
    }
}
