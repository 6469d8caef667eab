using System.Globalization;

namespace Game;

/// <summary>Points in time as the server writes them, and as the player reads them.</summary>
public static class TimeUtil
{
    /// <summary>Tests set it.</summary>
    public static Func<DateTime> Clock { get; set; } = () => DateTime.UtcNow;

    public static DateTime UtcNow => Clock();
    public static string NowIsoUtc() => ToIsoUtc(UtcNow);
    public static string ToIsoUtc(DateTime utc) => utc.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);
    public static long NowUnixSeconds() => new DateTimeOffset(UtcNow).ToUnixTimeSeconds();

    public static bool TryReadUtc(string? text, out DateTime utc) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out utc);

    /// <summary>In the player's own time zone. Of a text that is no date, what would be its day is left.</summary>
    public static string ToLocalDisplay(string? serverUtc, string format)
    {
        if (string.IsNullOrEmpty(serverUtc)) return "";
        if (!DateTimeOffset.TryParse(serverUtc, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time))
            return serverUtc.Length < 10 ? serverUtc : serverUtc[..10];
        return time.ToLocalTime().ToString(format, CultureInfo.InvariantCulture).Replace("AM", "am").Replace("PM", "pm");
    }
}
