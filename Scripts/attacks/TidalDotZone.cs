namespace Game;

/// <summary>Water that a wave left between two places. It goes on hurting the enemies who stand in it.</summary>
/// <param name="reach">metres from the line between them</param>
/// <param name="duration">seconds</param>
public sealed class TidalDotZone(Vector3 from, Vector3 to, float reach, float tickDamage, float duration) : Component
{
    const float SPLASH_SIZE = 0.35f;                // or a crowd would vanish behind ice

    readonly List<BaseEnemyAI> wet = [];

    protected override void OnStart() => Run(Hurt());

    Routine Hurt()
    {
        float interval = MathF.Max(Balance.waterWaveDotTickInterval, 0.1f);
        for (float elapsed = 0; elapsed < duration && tickDamage > 0; elapsed += interval)
        {
            yield return Seconds(interval);
            wet.Clear();
            foreach (var enemy in BaseEnemyAI.ActiveEnemies)
                if (enemy.IsAlive() && DistanceTo(enemy.Position) <= reach) wet.Add(enemy);
            foreach (var enemy in wet)
            {
                enemy.TakeDamageNoVFX(tickDamage, isMana: true);
                HitEffectManager.Instance?.SpawnHit(enemy.GetHitEffectSurfacePosition(), HitEffectType.Ice, SPLASH_SIZE);
            }
        }
        Object.Destroy();
    }

    /// <summary>Over the ground.</summary>
    float DistanceTo(Vector3 place)
    {
        Vector2 start = Ground(from), line = Ground(to) - start, way = Ground(place) - start;
        float part = Math.Clamp(Vector2.Dot(way, line) / MathF.Max(line.LengthSquared(), 0.01f), 0, 1);
        return Vector2.Distance(way, line * part);

        static Vector2 Ground(Vector3 place) => new(place.X, place.Z);
    }
}
