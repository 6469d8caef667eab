namespace Game;

/// <summary>
/// A beam that follows the nearest enemy for a while, and the next one when that dies. It burns those along it, as many as
/// its level allows, and ends with one heavier blow.
/// </summary>
public sealed class LightBeamAttack() : Spell("Light Beam",
    "Sustained laser pierces through enemies, dealing rapid tick damage.",
    new(1, 0.9, 0.4), Balance.lightBeamBaseDamage, Balance.lightBeamCooldown, Balance.lightBeamRange)
{
    const float EXTEND_SECONDS = 0.15f, CRUSH_SECONDS = 0.08f, FADE_SECONDS = 0.15f;
    const float BEYOND_LAST = 1.5f;                 // metres that it shines on behind the last enemy that it may burn
    const float CRUSH_WIDTH = 1.5f;                 // of its usual reach to the sides
    const int LOUD_TICK = 3;                        // every third is heard and seen more than the others
    const int FIRST_HITSTOP_LEVEL = 4, PIERCING_LEVEL = 8;

    readonly SweepHit[] beamHitBuffer = new SweepHit[64];
    readonly HitSet met = new();
    readonly List<IDamageable> burnt = [];
    Ref<BaseEnemyAI> target;
    Vector3 way;
    float length;
    int beamTickCounter;
    Routine? beam;

    // ---- what it is worth at its level ----

    float TicksPerSecond => Balance.lightBeamTicksPerSecondBase + Balance.lightBeamTicksPerSecondPerLevel * (level - 1);

    public override float GetRange() => float.Lerp(Balance.lightBeamRange, Balance.lightBeamMaxRange, Maths.Part(level, 1, 10));
    public float GetBeamDuration() => Balance.lightBeamDurationBase + Balance.lightBeamDurationPerLevel * (level - 1);
    public float GetTickDamage() => GetTotalDamage() / (GetBeamDuration() * TicksPerSecond);
    public float GetBeamWidth() => Balance.lightBeamWidthBase + Balance.lightBeamWidthPerLevel * (level - 1);
    public float GetHitRadius() => Balance.lightBeamHitRadiusBase + Balance.lightBeamHitRadiusPerLevel * (level - 1);
    public int GetMaxTargets() => level < PIERCING_LEVEL ? level + 1 : 999;

    public float GetCrushDamage() => level < Balance.lightBeamCrushMinLevel ? 0
        : GetDamage() * (Balance.lightBeamCrushMultiplierBase + Balance.lightBeamCrushMultiplierPerLevel * (level - Balance.lightBeamCrushMinLevel));

    float GetTotalDamage() => GetDamage() * (1 + Balance.lightBeamDamagePerLevel * (level - 1));

    public override string GetStatsText() => $"Lv{level} | {GetTotalDamage():F0} Total DMG | {GetBeamDuration():F1}s Beam"
        + (GetCrushDamage() > 0 ? $" + {GetCrushDamage():F0} Crush" : "");

    public override string GetMechanicsText() => $"BEAM {GetTotalDamage():0.#} DMG IN {GetBeamDuration():0.#}s"
        + (GetCrushDamage() > 0 ? $"  •  CRUSH {GetCrushDamage():0.#}" : "");

    protected override SFXType GetAttackSFX() => SFXType.BeamFire;
    protected override float GetAttackSFXVolume() => Math.Clamp(Balance.lightBeamCastVolume, 0, 1);

    // ---- the beam ----

    protected override bool IsBusy => beam.IsRunning;

    public override void Execute()
    {
        if (IsBusy) return;
        target = FindNearestEnemy(Position, GetRange());
        if (target.Now == null && !OmniForceFire) return;
        var light = World.Add(new LightBeam());
        beam = light.Run(SustainedBeam(light));     // a sweep between runs ends both
    }

    protected override void OnDestroy() => beam.Stop();

    Routine SustainedBeam(LightBeam light)
    {
        float range = GetRange(), duration = GetBeamDuration(), radius = GetHitRadius(), width = GetBeamWidth();
        float ticks = duration * TicksPerSecond, damage = GetTickDamage(), crushDamage = GetCrushDamage();
        float hitStop = level >= FIRST_HITSTOP_LEVEL ? 0.02f : 0;
        int ticked = 0;
        way = AlongGround(Object.Forward);
        Aim();
        length = Sweep(radius, range);
        try
        {
            yield return Seconds(EXTEND_SECONDS, part =>
            {
                Aim();
                light.Shine(Position, way, length * part, width);
            });
            yield return Seconds(duration, part =>
            {
                Aim();
                if (part * ticks >= ticked + 1)
                {
                    ticked++;
                    length = Sweep(radius, range);
                    Burn(damage, hitStop);
                }
                light.Shine(Position, way, length, width * (1 + 0.1f * MathF.Sin(20 * part * duration)));
            });
            if (crushDamage > 0)
            {
                Sweep(radius * CRUSH_WIDTH, length);
                Burn(crushDamage, hitStop: 0.06f);
                HitJuice.Shake(0.25f, 0.15f);
                light.Shine(Position, way, length, width * 2);
                yield return Seconds(CRUSH_SECONDS);
            }
            yield return Seconds(FADE_SECONDS, part => light.Shine(Position, way, length, width * (1 - part)));
        }
        finally
        {
            light.Object.Destroy();
            SFXManager.Instance?.StopType(SFXType.BeamFire);
        }
    }

    /// <summary>At its target, and when that is gone at the next. Without one it keeps its direction.</summary>
    void Aim()
    {
        if (target.Now?.IsAlive() != true) target = FindNearestEnemy(Position, GetRange());
        if (target.Now is { } enemy && Over(enemy.Position - Position).Length() > 0.01f) way = Over(enemy.Position - Position).Direction();
    }

    /// <summary>Meets those along it, the nearest first, until it has met as many enemies as it may.</summary>
    /// <returns>how far it shines</returns>
    float Sweep(float radius, float range)
    {
        var from = Position + way * Balance.lightBeamOriginForward;
        var hits = beamHitBuffer.AsSpan(0, Physics.Sweep(from, radius, way, range, beamHitBuffer, PhysicsHelper.WhatCanBeStruck));
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        met.Clear();
        burnt.Clear();
        int left = GetMaxTargets();
        foreach (var (collider, distance) in hits)
        {
            if (collider.GetInParents<IDamageable>() is not { } found || !met.Meet(found)) continue;
            burnt.Add(found);
            if (found is BaseEnemyAI && --left == 0) return MathF.Min(distance + BEYOND_LAST, range);
        }
        return range;
    }

    /// <summary>Hurts all that it met.</summary>
    void Burn(float damage, float hitStop)
    {
        bool isLoud = ++beamTickCounter % LOUD_TICK == 0, stops = false;
        foreach (var found in burnt)
        {
            if (isLoud) found.TakeDamageFromMana(damage, HitEffectType.Magic);
            else found.TakeDamageNoVFX(damage, isMana: true);
            stops |= found is not BaseEnemyAI { CanHitStopOn: false };
        }
        if (burnt.Count > 0) SFXManager.Instance?.Play(SFXType.LightHit, isLoud ? 0.1f : 0.05f);
        if (stops && hitStop > 0) HitJuice.HitStop(hitStop);
    }
}
