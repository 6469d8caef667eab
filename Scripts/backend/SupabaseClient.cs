namespace Game;

/// <summary>The way to the server. There is none yet, so nothing is ever answered.</summary>
public static class SupabaseClient
{
    /// <summary>Registers a run by its id, and brings the seed of its waves.</summary>
    public static Func<string, Task<RunStartResult?>> RunStartAsync { get; set; } = _ => Task.FromResult<RunStartResult?>(null);
}
