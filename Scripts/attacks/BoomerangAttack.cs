namespace Game;

/// <summary>A boomerang that finds the nearest enemy, shreds all around it in place and comes back. It throws on meanwhile.</summary>
public sealed class BoomerangAttack() : Weapon("Boomerang",
    "A spinning chevron that locks onto enemies and shreds them in place.",
    new(0.7, 0.7, 0.75), Balance.boomerangBaseDamage, Balance.boomerangCooldown, Balance.boomerangRange)
{
    const float LOSS_PER_LEVEL = 0.3f;              // seconds of its cooldown
    const float SHORTEST_TICK = 0.06f;              // seconds
    const float FIRST_REACH = 1, LAST_REACH = 3.5f;

    public override StatType GoverningStat => StatType.DEX;
    protected override float GetStatDamage() => PlayerStats.Instance is { } stats ? 0.5f * stats.TotalSTR + 0.3f * stats.TotalDEX : 0;
    protected override float GetOwnCooldown() => MathF.Max(Balance.boomerangCooldown - LOSS_PER_LEVEL * (level - 1), Balance.boomerangMinCooldown);
    protected override SFXType GetAttackSFX() => SFXType.WindHit;

    /// <summary>Its size on the way.</summary>
    public float GetBaseScale() => 0.85f + 0.08f * (level - 1);

    /// <summary>How many times larger it is where it spins.</summary>
    public float GetGrowMultiplier() => 1.5f + 0.1f * (level - 1);

    /// <summary>Metres around its middle within which it shreds in place.</summary>
    public float GetReach() => float.Lerp(FIRST_REACH, LAST_REACH, Maths.Part(level, 1, 10));

    /// <summary>Seconds in place.</summary>
    public float GetSpinDuration() => 0.8f + 0.15f * (level - 1);

    /// <summary>Degrees per second in place.</summary>
    public float GetSpinSpeed() => Balance.boomerangSpinSpeed + 120 * (level - 1);

    /// <summary>Seconds between two hits on the same target.</summary>
    public float GetTickInterval() => MathF.Max(Balance.boomerangTickInterval - 0.015f * (level - 1), SHORTEST_TICK);

    public override string GetStatsText() => $"Lv{level} | {GetDamage():F0} DMG | {GetCooldown():F1}s CD | {GetSpinDuration():F1}s Spin | Physical";

    public override void Execute()
    {
        var chevron = PoolManager.Take<BoomerangDisk>();
        var target = FindNearestEnemy(Position, GetRange());
        var way = AlongGround(target == null ? Object.Forward : target.Position - Position);
        (chevron.Position, chevron.Object.Active) = (Position + way, true);
        chevron.Throw(this, target, Position + way * GetRange());
    }
}
