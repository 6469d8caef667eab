namespace Game;

/// <summary>A vortex that drags enemies together and crushes them. It does not open yet.</summary>
public sealed class GravityWellAttack() : Spell("Gravity Well",
    "Gravity mana creates a crushing vortex that drags enemies together.",
    new(0.5, 0.3, 0.7), Balance.gravityWellBaseDamage, Balance.gravityWellCooldown, Balance.gravityWellRange)
{
    public float GetWellDuration() => Balance.gravityWellDuration + Balance.gravityWellDurationPerLevel * (level - 1);
    public float GetPullRadius() => Balance.gravityWellPullRadius + Balance.gravityWellPullRadiusPerLevel * (level - 1);
    public int GetMaxTargets() => Balance.gravWellMaxTargets[Math.Clamp(level, 1, Balance.gravWellMaxTargets.Length) - 1];

    public override string GetStatsText() =>
        $"Lv{level} | {GetDamage():F0}/tick + {GetDamage() * Balance.gravityWellCrushDamageMultiplier:F0} crush | {GetWellDuration():F1}s";

    public override string GetMechanicsText() =>
        $"PULL {GetPullRadius():0.#}  •  TGT {GetMaxTargets()}  •  DUR {GetWellDuration():0.#}s  •  RATE {Balance.gravityWellTickInterval:0.#}s"
        + $"  •  CRUSH ×{Balance.gravityWellCrushDamageMultiplier:0.#}  •  STUN {Balance.gravityWellCrushStunDuration:0.#}s";

    protected override SFXType GetAttackSFX() => SFXType.AbilityHit;

    public override void Execute() { }
}
