namespace Game;

/// <summary>
/// The record of the run: what happened when, and what it has brought. By it the server judges what the run is worth, so
/// code that lets something happen that counts writes it down here.
/// </summary>
public sealed partial class RunLedger : Service<RunLedger>
{
    readonly Dictionary<string, long> resetGenerations = [];        // by wallet

    SubmitRequest? run;
    SubmitWaveSummary? openWave;
    SubmitPauseInterval? openPause;
    float runStart, waveStart, pauseStart;                          // real time, in which pauses count
    Dictionary<ShopItemType, int> preRunInventory = [];
    string startedBy = "";

    /// <summary>The wallet for which the run counts: the one that was signed in when it began, whatever became of its session. Empty: none.</summary>
    public string Owner => startedBy != "" ? startedBy : WalletManager.SignedInWallet;

    public string CurrentRunId => run?.run_id ?? "";
    public string CurrentRunSeedHex => run?.ledger.run_seed_hex ?? "";
    float RunTime => Time.RealNow - runStart;

    /// <summary>How often the account was reset. What was played before that no longer counts.</summary>
    public long ResetGeneration => resetGenerations.GetValueOrDefault(Wallet);
    public void SetResetGeneration(long generation) => resetGenerations[Wallet] = Math.Max(0, generation);

    /// <summary>A run that began before the account was reset stays one of the old account.</summary>
    public void SetResetGenerationIfUnknown(long generation) => resetGenerations.TryAdd(Wallet, Math.Max(0, generation));

    static string Wallet => WalletManager.Instance?.WalletAddress ?? "";

    protected override void OnStart()
    {
        if (PauseManager.Instance is { } pauses) pauses.OnPauseChanged += NotePause;
        if (WaveManager.Instance is not { } waves) return;
        waves.OnWaveStart += BeginWave;
        waves.OnWaveComplete += CompleteWave;
    }

    public void ResetForNewRun()
    {
        run = new() { run_id = Guid.NewGuid().ToString(), ledger = { utc_start_time = TimeUtil.NowIsoUtc() } };
        (openWave, openPause, postRunRows) = (null, null, null);
        (runStart, startedBy) = (Time.RealNow, WalletManager.SignedInWallet);
        if (PauseManager.IsPaused) NotePause(isPaused: true);
    }

    public void SetRunSeedHex(string? text) => run?.ledger.run_seed_hex = text ?? "";

    public void CapturePreRunInventory(Dictionary<ShopItemType, int>? snapshot) => preRunInventory = new(snapshot ?? []);
    public Dictionary<ShopItemType, int> GetPreRunInventory() => preRunInventory;

    /// <summary>Closes the record.</summary>
    /// <param name="carriedLeftoverCores">what lay on the ground when the run before this one was left, and this one went on there</param>
    public void SnapshotForExtract(int wave, int totalKills, int totalTokensClaimed, bool wasExtraction, int runLevel,
        bool finalAlive, int carriedLeftoverCores)
    {
        if (run is not { ledger: var ledger }) return;
        NotePause(isPaused: false);
        SealWave(wasBossKilled: false);
        ledger.utc_end_time = TimeUtil.NowIsoUtc();
        ledger.client_run_seconds = RunTime - ledger.total_paused_seconds;
        (ledger.wave_reached, ledger.total_kills, ledger.cores_claimed) = (wave, totalKills, totalTokensClaimed);
        (ledger.extracted, ledger.final_alive, ledger.run_level) = (wasExtraction, finalAlive, runLevel);
        ledger.carried_leftover_cores = carriedLeftoverCores;
    }

    // ---- pauses and waves ----

    void NotePause(bool isPaused)
    {
        if (run is not { ledger: var ledger }) return;
        if (isPaused) (openPause, pauseStart) = (new() { utc_start = TimeUtil.NowIsoUtc() }, Time.RealNow);
        else if (openPause is { } pause)
        {
            (pause.utc_end, pause.duration_sec) = (TimeUtil.NowIsoUtc(), Time.RealNow - pauseStart);
            ledger.pause_intervals.Add(pause);
            ledger.total_paused_seconds += pause.duration_sec;
            openPause = null;
        }
    }

    void BeginWave(int wave)
    {
        if (run == null) return;
        if (openWave?.wave != wave) SealWave(wasBossKilled: false);
        (openWave, waveStart) = (new() { wave = wave }, RunTime);
        NoteTransition(wave, "started");
    }

    void CompleteWave(int wave)
    {
        if (run == null) return;
        SealWave(wasBossKilled: wave > 0 && wave % PaidBosses.WAVES_APART == 0);
        NoteTransition(wave, "completed");
    }

    void SealWave(bool wasBossKilled)
    {
        if (openWave is not { } wave) return;
        (wave.duration_sec, wave.boss_killed) = (RunTime - waveStart, wasBossKilled ? 1 : 0);
        run!.ledger.wave_summaries.Add(wave);
        openWave = null;
    }

    void NoteTransition(int wave, string transition) =>
        run!.ledger.wave_events.Add(new() { wave_number = wave, transition = transition, utc_timestamp = TimeUtil.NowIsoUtc() });
}
