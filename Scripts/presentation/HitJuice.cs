namespace Game;

/// <summary>Gives blows their weight: the camera shakes, and time holds its breath.</summary>
public sealed class HitJuice : Service<HitJuice>
{
    static float lastThrottledStop = -999;      // real time

    protected override void OnSecondCopy() => Destroy();

    /// <summary>Below 0, intensity and duration are the usual ones.</summary>
    public static void Shake(float intensity, float duration) => IsometricCameraFollow.Instance?.Shake(
        intensity < 0 ? Balance.defaultShakeIntensity : intensity, duration < 0 ? Balance.defaultShakeDuration : duration);

    public static void BigShake() => Shake(0.3f, 0.2f);

    /// <param name="duration">seconds of real time</param>
    public static void HitStop(float duration) => Instance?.DoHitStop(duration);

    /// <summary>Does nothing when the last one began less than so many real seconds ago.</summary>
    public static void HitStopThrottled(float duration, float minGap)
    {
        if (Time.RealNow - lastThrottledStop < minGap) return;
        lastThrottledStop = Time.RealNow;
        HitStop(duration);
    }

    public void DoHitStop(float duration) => Run(Freeze(duration));

    /// <summary>Gives the time back only if nobody else, like a pause, has taken it meanwhile.</summary>
    static Routine Freeze(float duration)
    {
        if (Time.Scale == 0) yield break;
        float before = Time.Scale, frozen = Balance.hitstopTimeScale;
        Time.Scale = frozen;
        try { yield return RealSeconds(duration); }
        finally
        {
            if (MathF.Abs(Time.Scale - frozen) <= 0.01f) Time.Scale = before > 0.1f ? before : 1;
        }
    }
}
