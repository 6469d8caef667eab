namespace Game;

// The portals that a wave comes out of.
public sealed partial class WaveManager
{
    /// <summary>One that collapses is still there.</summary>
    static bool IsAnyPortal(Predicate<WaveSpawnPortal>? wanted = null)
    {
        foreach (var portal in World.All<WaveSpawnPortal>())
            if (wanted == null || wanted(portal)) return true;
        return false;
    }

    /// <summary>None once the player has destroyed it.</summary>
    static WaveSpawnPortal? GetPortal(int spawnIndex)
    {
        foreach (var portal in World.All<WaveSpawnPortal>())
            if (portal.spawnPointIndex == spawnIndex && portal.IsAlive()) return portal;
        return null;
    }

    /// <summary>Seconds until a portal has opened and its first enemy may come.</summary>
    static float PortalPreSpawnDelay() => MathF.Max(0.1f, Balance.portalDissolveSeconds) + MathF.Max(0, Balance.portalSpawnGraceSeconds);

    /// <summary>All owe the same; of a rest, the first owe one more.</summary>
    static void OpenPortalsForWave(WavePlan plan)
    {
        var (share, rest) = Math.DivRem(plan.Count, plan.SpawnPoints.Length);
        for (int i = 0; i < plan.SpawnPoints.Length; i++)
            WaveSpawnPortal.Open(plan.SpawnPoints[i], plan).pendingEnemies = share + (i < rest ? 1 : 0);
    }

    /// <summary>What the plan lacks can never come, and nobody shall wait for it.</summary>
    void OweOnlyWhatIsPlanned(WavePlan plan)
    {
        foreach (var portal in World.All<WaveSpawnPortal>())
        {
            int excess = portal.pendingEnemies - plan.RemainingForPortal(portal.spawnPointIndex);
            if (excess <= 0 || !portal.IsAlive()) continue;
            portal.pendingEnemies -= excess;
            enemiesToSpawnThisWave -= excess;
        }
    }

    static (Vector3 Center, Vector3 Landing) GetPortalEntryPositions(WaveSpawnPortal portal) =>
        (portal.VisualCenter, portal.Position + portal.FacingDirection * Balance.portalEnemyExitOffset);

    /// <summary>The portal widens for him. All in real time, but he comes only while the game runs.</summary>
    Routine SpawnBossThroughPortal(int wave, BossKind kind, WaveSpawnPortal portal)
    {
        var (center, landing) = GetPortalEntryPositions(portal);         // he comes also if it has been destroyed meanwhile
        Ref<WavePortalVFX> look = portal.Get<WavePortalVFX>();
        yield return RealSeconds(PortalPreSpawnDelay());
        var boss = GetBoss(kind);
        float wider = MathF.Max(0.1f, Balance.portalBossScaleMultiplier) * GetBossVisualScale(wave, boss) / MathF.Max(0.1f, Balance.portalVisualRadius);
        look.Now?.ExpandForBoss(wider, Balance.portalBossExpandDuration);
        float seconds = Balance.portalBossExpandDuration + Balance.portalBossHoldDuration;
        var entrance = World.Add(new SceneObject("BossEntrance", new BossEntrance(seconds)) { Position = landing }).Get<BossEntrance>()!;
        yield return RealSeconds(seconds);
        while (PauseManager.IsPaused) yield return null;
        entrance.Bring(SpawnBoss(wave, boss, center, landing));
        look.Now?.ReturnFromBoss(Balance.portalBossContractDuration);
        yield return RealSeconds(Balance.portalBossContractDuration + Balance.portalPostBossSpawnDelay);
    }

    /// <summary>Nothing but the sight of one, for the tutorial.</summary>
    /// <param name="life">seconds of real time; 0: it stays</param>
    public static SceneObject OpenVfxPortalAt(Vector3 pos, float scale, float life)
    {
        var place = pos with { Y = 0.1f };
        var look = WavePortalVFX.FacingTree(place, scale);
        var portal = World.Add(new SceneObject("TutorialSpawnPortal", look) { Position = place });
        if (life > 0) look.Pass(life);
        return portal;
    }

    /// <summary>Those that the player destroyed collapse first; then the others dissolve.</summary>
    static Routine ClosePortals()
    {
        while (IsAnyPortal(static it => !it.IsAlive())) yield return null;
        if (!IsAnyPortal()) yield break;
        float seconds = MathF.Max(0.1f, Balance.portalDissolveSeconds);
        foreach (var portal in World.All<WaveSpawnPortal>()) portal.Get<WavePortalVFX>()?.DissolveOut(seconds);
        yield return RealSeconds(seconds);
        foreach (var portal in World.All<WaveSpawnPortal>())
            if (portal.IsAlive()) portal.Object.Destroy();
        while (IsAnyPortal()) yield return null;                // he struck one down while it closed
    }

    static void RemovePortals()
    {
        foreach (var portal in World.All<WaveSpawnPortal>()) portal.Object.Destroy();
    }
}
