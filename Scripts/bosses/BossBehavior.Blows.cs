namespace Game;

// How the ManaBlight strikes, and how it pays for it.
public sealed partial class BossBehavior
{
    const float CHARGE_DAMAGE = 1.25f, SLAM_DAMAGE = 1.5f, SLAM_DAMAGE_TO_TREE = 0.5f;      // times its own
    const float WAKE_SECONDS = 0.5f, BOUNCE_SECONDS = 0.3f, REST_SECONDS = 0.5f;
    const float BEYOND = 1;                                 // metres that a charge reaches over both of its ends

    static readonly Color shock = new(0.9, 0.3, 0.15, 0.6);

    Vector3 chargeStart, chargeWay;
    Ref<SceneObject> lane;                                  // lies there until he has run through: nobody steps into it unwarned

    // ---- the charge ----

    Routine WarnOfCharge()
    {
        (chargeStart, chargeWay) = (Position with { Y = 0 }, Object.Forward);
        if (PlayerLocator.Get() is { } player) chargeWay = ((player.Position - Position) with { Y = 0 }).Direction();
        if (chargeWay == default) chargeWay = Object.Forward;
        Face(chargeWay);
        float seconds = Balance.bossTelegraphDuration, length = Balance.bossChargeDistance;
        var sign = Call();
        lane = Warn(MarkForm.Lane, chargeStart + chargeWay * length / 2, new(Balance.bossChargeStripWidth / 2, length / 2 + BEYOND),
            seconds + length / Balance.bossChargeSpeed / 2, 0.6f, chargeWay);
        animator.SetEyeLookDirection(chargeWay);
        yield return After(During(seconds, elapsed =>
        {
            float part = elapsed / seconds, haste = 3 + 7 * part;
            Stand(chargeStart, new Vector3(1 + 0.08f * MathF.Sin(elapsed * haste)));
            Redden(0.6f * part * MathF.Abs(MathF.Sin(haste * elapsed)));
        }));
        animator.SetEyeLookDirection(default);
        Body.RefreshVisualColor();
        Remove(sign);
    }

    Routine Charge()
    {
        SFXManager.Instance?.Play(SFXType.HeavyHit, 0.7f);
        float seconds = Balance.bossChargeDistance / MathF.Max(Balance.bossChargeSpeed, 0.1f);
        bool hasHit = false;
        yield return After(During(seconds, elapsed =>
        {
            float part = elapsed / seconds, flat = 0.15f * MathF.Sin(MathF.PI * part);
            var place = BaseEnemyAI.ClampOutsideTree(chargeStart + chargeWay * (Balance.bossChargeDistance * Maths.Smoothstep(part)), Body.BodyRadius);
            Stand(place, new(1 - 0.5f * flat, 1 - 0.4f * flat, 1 + flat));
            if (!hasHit) hasHit = StrikePlayer(IsRunOver, Body.attackDamage * CHARGE_DAMAGE);
        }));
        Remove(lane.Now);
        Stand(Position);
    }

    /// <summary>He stands in its lane, and it has come as far as him.</summary>
    bool IsRunOver(Vector3 player)
    {
        var way = player - chargeStart;
        float along = Vector3.Dot(way, chargeWay), covered = Vector3.Dot((Position - chargeStart) with { Y = 0 }, chargeWay);
        return along >= -BEYOND && along <= Balance.bossChargeDistance + BEYOND && along <= covered + BEYOND
            && (way - chargeWay * along).Length() <= Balance.bossChargeStripWidth / 2;
    }

    Routine WakeUp()
    {
        var place = Position;
        Face(-Vector3.UnitZ);
        yield return After(During(WAKE_SECONDS, elapsed =>
        {
            Stand(place, new Vector3(1 + 0.15f * elapsed / WAKE_SECONDS));
            Redden(elapsed / WAKE_SECONDS);
        }));
        Stand(place);
        Body.RefreshVisualColor();
    }

    // ---- the leap ----

    Routine Slam()
    {
        float hover = Balance.bossSlamHoverDuration;
        var landing = FindLanding();
        var warning = Warn(MarkForm.Disc, landing, new(Balance.bossSlamRadius), LEAP_SECONDS + hover, force: 1);
        Face(-Vector3.UnitZ);
        animator.SetEyeLookDirection(-Vector3.UnitY);
        yield return After(Leap(landing, Balance.bossSlamJumpHeight, hover, elapsed => Redden(1 - MathF.Abs(1 - 8 * elapsed % 2))));
        animator.SetEyeLookDirection(default);
        Remove(warning);
        if (IsFighting) yield return After(Land(landing));
    }

    Routine Land(Vector3 landing)
    {
        Crash(landing, Balance.bossSlamRadius, shock, Body.attackDamage * SLAM_DAMAGE);
        if (TreeHealth.Instance is { } tree && tree.IsAlive() && Vector3.Distance(Tree, landing) <= Balance.bossSlamRadius)
            tree.TakeDamage(Body.attackDamage * SLAM_DAMAGE_TO_TREE);
        Body.RefreshVisualColor();
        var flat = new Vector3(1.4f, 0.5f, 1.4f);
        yield return After(During(BOUNCE_SECONDS, elapsed =>
        {
            float part = elapsed / BOUNCE_SECONDS;
            Stand(landing, Vector3.Lerp(flat, new(1 + 0.15f * MathF.Sin(MathF.PI * part)), part));
        }));
        Stand(landing);
        yield return After(During(REST_SECONDS - BOUNCE_SECONDS, _ => { }));
    }

    // ---- and lies open ----

    Routine LieDizzy()
    {
        Open(Balance.bossVulnerableDuration, Balance.bossVulnerableDamageMult);
        animator.SetDizzy(true);
        crystals.IsOpen = true;
        var place = Position;
        Face(-Vector3.UnitZ);
        yield return After(During(Balance.bossVulnerableDuration, _ => Stand(place)));
        crystals.IsOpen = false;
        animator.SetDizzy(false);
        Close();
    }
}
