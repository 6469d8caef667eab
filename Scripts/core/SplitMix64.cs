using System.Globalization;

namespace Game;

/// <summary>
/// Chance that comes out the same for the same seed, on every machine: whatever must follow from the run's seed is drawn
/// here. A copy goes its own way from where it was made.
/// </summary>
public struct SplitMix64(ulong seed)
{
    const ulong GOLDEN = 0x9E3779B97F4A7C15;

    ulong state = seed;

    public ulong NextUInt64() => Scramble(state += GOLDEN);

    /// <summary>0 to 1, without 1.</summary>
    public double NextDouble() => (NextUInt64() >> 11) * (1.0 / (1UL << 53));

    /// <summary>0 to one less than the maximum. Without a choice, nothing is drawn.</summary>
    public int NextIntRange(int exclusiveMax) => exclusiveMax <= 0 ? 0 : (int)(NextUInt64() % (ulong)exclusiveMax);

    /// <summary>A seed of its own for a part of what another seed decides.</summary>
    public static ulong Mix(ulong a, ulong b) => Scramble(a + (b << 6) + (b >> 2) + GOLDEN);

    static ulong Scramble(ulong z)
    {
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    public static string ToHex(ulong seed) => seed.ToString("x16", CultureInfo.InvariantCulture);

    /// <summary>No text gives 0; one that is no such number is an error.</summary>
    public static ulong ParseHex(string? hex) =>
        string.IsNullOrEmpty(hex) ? 0 : ulong.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
