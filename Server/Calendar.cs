using System.Globalization;

namespace Server;

/// <summary>The guild's day turns at 05:00 UTC, its week on Monday, and its shop is filled every six hours.</summary>
static class Calendar
{
    const int TURN_HOUR = 5, SHIFT_HOURS = 6;

    public static DateOnly DayOf(DateTime utc) => DateOnly.FromDateTime(utc.AddHours(-TURN_HOUR));

    public static DateOnly WeekOf(DateTime utc)
    {
        var day = DayOf(utc);
        return day.AddDays(-((int)day.DayOfWeek + 6) % 7);
    }

    /// <summary>When the shop was filled last.</summary>
    public static DateTime ShiftOf(DateTime utc)
    {
        var time = utc.AddHours(-TURN_HOUR);
        return time.Date.AddHours(time.Hour / SHIFT_HOURS * SHIFT_HOURS + TURN_HOUR);
    }

    public static DateTime NextShift(DateTime utc) => ShiftOf(utc).AddHours(SHIFT_HOURS);

    public static string Write(DateTime utc) => utc.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);
    public static string Write(DateOnly day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public static DateTime? Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var utc) ? utc : null;
}
