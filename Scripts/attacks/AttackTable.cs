namespace Game;

/// <summary>All attacks. A new one needs its class and a line here.</summary>
public static class AttackTable
{
    static readonly Dictionary<AttackType, Func<BaseAttack>>
        weapons = new()
        {
            [AttackType.Punch]        = () => new PunchAttack(),
            [AttackType.SwordShield]  = () => new SwordShieldAttack(),
            [AttackType.Lance]        = () => new LanceAttack(),
            [AttackType.TwoHandedAxe] = () => new TwoHandedAxeAttack(),
            [AttackType.Hammer]       = () => new HammerAttack(),
            [AttackType.BowArrow]     = () => new BowArrowAttack(),
            [AttackType.Boomerang]    = () => new BoomerangAttack(),
        },
        spells = new()
        {
            [AttackType.Fire]         = () => new FireBurstAttack(),
            [AttackType.Water]        = () => new WaterWaveAttack(),
            [AttackType.Earth]        = () => new RockShotAttack(),
            [AttackType.Wind]         = () => new WindSlashAttack(),
            [AttackType.Lightning]    = () => new LightningChainAttack(),
            [AttackType.Light]        = () => new LightBeamAttack(),
            [AttackType.Shadow]       = () => new ShadowStrikeAttack(),
            [AttackType.Healing]      = () => new HealingPulseAttack(),
            [AttackType.Gravity]      = () => new GravityWellAttack(),
        };

    public static IEnumerable<AttackType> Weapons => weapons.Keys;
    public static IEnumerable<AttackType> Spells => spells.Keys;

    /// <summary>A fresh one of the first level, to be read or to be hung on the Guardian; null for what is no attack.</summary>
    public static BaseAttack? Create(AttackType type)
    {
        var attack = (weapons.GetValueOrDefault(type) ?? spells.GetValueOrDefault(type))?.Invoke();
        attack?.Type = type;
        return attack;
    }
}
