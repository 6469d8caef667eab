namespace Game;

/// <summary>
/// Something with which the Guardian attacks by himself. Names and numbers come through the constructor, so that cards read
/// them from an attack that hangs nowhere. One that hangs on the Guardian fires, and its object is he.
/// </summary>
/// <param name="baseDamage">of the first level, as cooldown (seconds) and range (metres)</param>
public abstract partial class BaseAttack(string attackName, string description, Color attackColor, float baseDamage, float cooldown, float range) : Component
{
    const float SHORTEST_COOLDOWN = 0.2f;           // seconds, before the Guardian's speed counts

    public static int MAX_LEVEL => Balance.maxAttackLevel;

    public AttackType Type { get; set; }
    public string attackName { get; } = attackName;
    public string description { get; } = description;
    public Color attackColor { get; } = attackColor;

    /// <summary>The stat that it grows with.</summary>
    public abstract StatType GoverningStat { get; }

    public int level { get; set; } = 1;
    public bool IsMaxLevel() => level >= MAX_LEVEL;

    public void LevelUpAttack()
    {
        if (!IsMaxLevel()) level++;
    }

    // ---- what it is worth at its level ----

    public virtual float GetDamage() =>
        ApplyManaMultIfEligible(baseDamage * (1 + Balance.attackDamagePerLevel * (level - 1)) + Balance.attackDamagePerPoint * GetStatDamage());

    protected virtual float GetStatDamage() => PlayerStats.Instance?.TotalSTR ?? 0;
    protected virtual float ApplyManaMultIfEligible(float dmg) => dmg * (PlayerStats.Instance?.GetManaDamageMult() ?? 1);

    public float GetCooldown() => MathF.Max(GetOwnCooldown() / (PlayerStats.Instance?.GetAttackSpeedMult() ?? 1), Balance.minAttackCooldown);

    protected virtual float GetOwnCooldown() =>
        MathF.Max(cooldown * (1 - Balance.attackCooldownReductionPerLevel * (level - 1)), SHORTEST_COOLDOWN);

    public virtual float GetRange() =>
        range * (1 + Balance.attackRangePerLevel * (level - 1)) * (OmniForceFire ? OmniRangeScale : 1);

    // ---- what its card tells ----

    public virtual string GetStatsText() => $"Lv{level} | {GetDamage():F0} DMG | {GetCooldown():F1}s CD";

    /// <summary>The line of most attacks, which differ only in their kind.</summary>
    protected string StatsText(string kind) => $"Lv{level} | {GetDamage():F0} DMG | {GetCooldown():F1}s | {kind}";

    /// <summary>What no other attack has.</summary>
    public virtual string GetMechanicsText() => "";
}
