namespace Messages;

/// <summary>The bosses that pay an account the first time they fall: one in every fifth wave, up to the last that does.</summary>
public static class PaidBosses
{
    public const int WAVES_APART = 5, COUNT = 40;

    /// <param name="number">1 for the first</param>
    public static int WaveOf(int number) => number * WAVES_APART;

    /// <returns>their waves</returns>
    public static int[] UpTo(int wave) => [.. Enumerable.Range(1, Math.Min(wave / WAVES_APART, COUNT)).Select(WaveOf)];
}
