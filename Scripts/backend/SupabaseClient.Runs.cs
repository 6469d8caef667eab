namespace Game;

// A run, from its seed to its verdict.
public static partial class SupabaseClient
{
    /// <summary>Registers a run by its id, and brings the seed of its waves.</summary>
    public static async Task<RunStartResult?> RunStartAsync(string runId) =>
        runId == "" ? null : await Ask<RunStartResult>("run-start", new() { run_id = runId }, IsOk);

    /// <param name="submitJson">the record of a run, as <see cref="RunLedger"/> wrote it</param>
    public static async Task<SubmitExtractResult?> SubmitExtractAsync(string submitJson)
    {
        var verdict = await Send<SubmitExtractResult>("submit-extract", submitJson, status => status is 200 or 422);
        return verdict?.status is null or "" ? null : verdict;
    }

    public static async Task<ClaimBossRewardsResult?> ClaimBossRewardsAsync(string runId, int[] waves) =>
        runId == "" || waves.Length == 0 ? null : await Ask<ClaimBossRewardsResult>("claim-boss-rewards", new() { run_id = runId, waves = waves }, IsAny);

    /// <param name="runSaveJson">a run that was broken off</param>
    public static Task<bool> SaveRunAsync(string runSaveJson) => Tell("save-run", new() { run_save = runSaveJson, reset_generation = Generation });
    public static Task<bool> ClearRunAsync() => Tell("clear-run", new());
}
