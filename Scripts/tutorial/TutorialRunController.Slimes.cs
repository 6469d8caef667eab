namespace Game;

// The slimes of all lessons, and where they come from.
public sealed partial class TutorialRunController
{
    const int TOTAL_SLIMES = 5, PACK = 3, FINAL_SLIMES = 5, FINAL_REVEALED = 2;      // the first: of the contract
    const float EMERGE_DISTANCE = 3, EMERGE_SECONDS = 1.1f, PACK_PAUSE = 0.25f, FINAL_PAUSE = 0.6f;
    const float PORTAL_SIZE = 1.6f, PORTAL_SECONDS = 2.5f;
    const float DISTANCE = 11, SPREAD = 1.5f;                                   // metres

    readonly SceneObject clearAnchor = new("TutClearAnchor"), focusAnchor = new("TutFocusAnchor");
    readonly List<Ref<BaseEnemyAI>> live = [], practice = [];                   // in the order in which they came

    public int KillCount { get; private set; }
    public bool AllKilled => KillCount >= TOTAL_SLIMES;

    /// <summary>Of those that live, the one that came last.</summary>
    public SceneObject? CurrentEnemyTransform => live.FindLast(static slime => !IsGone(slime)).Now?.Object;

    /// <summary>Where the last portal opened.</summary>
    public SceneObject ClearFocusTransform => clearAnchor;

    int LiveCount
    {
        get
        {
            live.RemoveAll(IsGone);
            return live.Count;
        }
    }

    static bool IsGone(Ref<BaseEnemyAI> slime) => slime.Now?.IsAlive() != true;
    bool IsPractice(BaseEnemyAI enemy) => practice.Exists(slime => slime.Now == enemy);

    // ---- they come ----

    /// <summary>Through a portal of its own, towards the Guardian or, as an attacker, towards the tree.</summary>
    BaseEnemyAI? SpawnAlone(Vector3 place, bool chaseTree = false)
    {
        place = InArena(place);
        WaveManager.OpenVfxPortalAt(place, PORTAL_SIZE, PORTAL_SECONDS);
        return Spawn(place, chaseTree);
    }

    /// <summary>One of several that share the last portal.</summary>
    BaseEnemyAI? SpawnFromPortal() => Spawn(clearAnchor.Position + Maths.Around(Random.Range(0, MathF.Tau), SPREAD * MathF.Sqrt(Random.Value)));

    BaseEnemyAI? Spawn(Vector3 place, bool chaseTree = false)
    {
        if (waves.Now?.SpawnTutorialSlime(chaseTree, place) is not { } slime) return null;
        live.Add(slime);
        slime.OnEnemyDeath += CountDeath;
        var way = ((chaseTree ? Tree : Guardian) - place) with { Y = 0 };
        Run(Push(slime, way.Direction() * EMERGE_DISTANCE, EMERGE_SECONDS));
        return slime;
    }

    /// <summary>In real time: while one speaks of it, the game stands still.</summary>
    static Routine Push(Ref<BaseEnemyAI> pushed, Vector3 way, float seconds)
    {
        for (float left = seconds; left > 0 && pushed.Now is { } slime && slime.IsAlive(); left -= Time.RealDelta)
        {
            slime.TryPush(way * (Time.RealDelta / seconds));
            yield return null;
        }
    }

    /// <summary>From the first slime that counts, he sees how many are left.</summary>
    static void ShowContract(bool isOpen) => World.Find<ContractTray>()?.IsExpanded = isOpen;

    void CountDeath(BaseEnemyAI slime)
    {
        if (!IsPractice(slime)) KillCount++;
        if (slime == punchSlime.Now) lootPlace = slime.Position with { Y = 0 };
    }

    /// <summary>
    /// To the left or right of the Guardian, where the tree is not: so nothing stands between them, and the player sees them
    /// come, which would hide behind their own portal if they came from below.
    /// </summary>
    static Vector3 Beside()
    {
        float side = Guardian.X < Tree.X - 1 ? -DISTANCE : DISTANCE;
        return Guardian + Vector3.UnitX * (MathF.Abs(Guardian.X + side) > ARENA ? -side : side);
    }

    void OpenClearPortal()
    {
        clearAnchor.Position = Beside();
        WaveManager.OpenVfxPortalAt(clearAnchor.Position, PORTAL_SIZE, PORTAL_SECONDS);
    }

    // ---- the contract's five ----

    int MissingInPack => Math.Min(PACK, TOTAL_SLIMES - KillCount - LiveCount);

    public void RevealClearBatch()
    {
        OpenClearPortal();
        Show(clearAnchor);
        for (int missing = MissingInPack; missing > 0; missing--) SpawnFromPortal();
    }

    public void StartClearTheRest() => Run(ClearFromPortal());

    /// <summary>Whatever became of the others: five there will be.</summary>
    Routine ClearFromPortal()
    {
        while (!AllKilled)
        {
            if (LiveCount < 2 && MissingInPack is > 0 and var missing)
            {
                OpenClearPortal();
                for (; missing > 0; missing--)
                {
                    SpawnFromPortal();
                    yield return Seconds(PACK_PAUSE);
                }
            }
            yield return Seconds(0.5f);
        }
    }

    // ---- five more, for the new power ----

    int finalFightSpawned;

    public bool FinalFightDone => finalFightSpawned == FINAL_SLIMES && LiveCount == 0;

    public void RevealFinalFight()
    {
        OpenClearPortal();
        Show(clearAnchor);
        for (int i = 0; i < FINAL_REVEALED; i++) SpawnFinalSlime();
    }

    public void StartFinalFight()
    {
        ReleaseRevealCamera();
        Run(FinalFightDrip());
    }

    Routine FinalFightDrip()
    {
        while (finalFightSpawned < FINAL_SLIMES)
        {
            yield return Seconds(FINAL_PAUSE);
            WaveManager.OpenVfxPortalAt(clearAnchor.Position, PORTAL_SIZE, PORTAL_SECONDS);
            SpawnFinalSlime();
        }
    }

    void SpawnFinalSlime()
    {
        finalFightSpawned++;
        practice.Add(SpawnFromPortal());
    }
}
