namespace Game;

/// <summary>The way to the server. There is none yet, so nothing is ever answered.</summary>
public static class SupabaseClient
{
    public static Task<RunStartResult?> RunStartAsync(string runId) => Task.FromResult<RunStartResult?>(null);
}
