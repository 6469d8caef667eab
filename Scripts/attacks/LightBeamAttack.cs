namespace Game;

/// <summary>A beam that follows its target. It does not shine yet.</summary>
public sealed class LightBeamAttack() : Spell("Light Beam",
    "Sustained laser pierces through enemies, dealing rapid tick damage.",
    new(1, 0.9, 0.4), Balance.lightBeamBaseDamage, Balance.lightBeamCooldown, Balance.lightBeamRange)
{
    protected override SFXType GetAttackSFX() => SFXType.BeamFire;

    public override void Execute() { }
}
