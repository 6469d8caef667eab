namespace Game;

/// <summary>A wave that rolls through enemies. While it rolls, there is no second one.</summary>
public sealed class WaterWaveAttack() : Spell("Tidal Wave",
    "Water mana crashes forward in a wide arc, pushing enemies back.",
    new(0.2, 0.6, 1), Balance.waterBaseDamage, Balance.waterCooldown, Balance.waterRange)
{
    const float SHORTEST_WAY = 2;

    static readonly Vector3 feet = new(0, 0.1f, 0);

    /// <summary>Waves, and the water that they leave: all of it goes along with the attack.</summary>
    readonly SceneObject sea = new("TidalWaves");
    Ref<TidalWaveProjectile> activeWave;

    public override string GetStatsText() => StatsText("Piercing wave + trail");
    protected override SFXType GetAttackSFX() => SFXType.WaterHit;

    protected override void OnCreate() => World.Add(sea);
    protected override void OnDestroy() => sea.Destroy();

    protected override bool IsBusy => activeWave.Now != null;

    public override void Execute()
    {
        if (FindNearestEnemy(Position, GetRange()) is { } enemy && WayTo(enemy.Position) is { } way) DoTidalWave(way);
    }

    public override void ExecuteDirectional(Vector3 direction) => DoTidalWave(AlongGround(direction));

    void DoTidalWave(Vector3 fwd)
    {
        if (IsBusy) return;
        var wave = new TidalWaveProjectile(fwd, GetDamage(), MathF.Max(GetRange(), SHORTEST_WAY), level);
        sea.Add(new SceneObject("TidalWave", new CombatCleanupTag(), wave) { LocalPosition = Position + fwd + feet, LocalRotation = Maths.Look(fwd) });
        activeWave = wave;
        Gesture(fwd);
    }
}
