using System.Globalization;

namespace Engine;

/// <summary>How each type stands in the store.</summary>
static class Formats
{
    public static readonly Dictionary<Type, object> Of = new()
    {
        [typeof(int)]    = Format<int>   ((entry, missing) => entry.Whole ?? missing,          (entry, value) => entry.Set(value)),
        [typeof(long)]   = Format<long>  ((entry, missing) => entry.Long ?? missing,           (entry, value) => entry.Set(Write(value))),
        [typeof(float)]  = Format<float> ((entry, missing) => entry.Decimal ?? missing,        (entry, value) => entry.Set(value)),
        [typeof(bool)]   = Format<bool>  ((entry, missing) => entry.Whole is { } it ? it == 1 : missing, (entry, value) => entry.Set(value ? 1 : 0)),
        [typeof(string)] = Format<string>((entry, missing) => entry.Text ?? missing ?? "",     (entry, value) => entry.Set(value ?? "")),
    };

    static string Write(long value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Everything else is a record.</summary>
    public static (Func<Entry, T, T>, Func<Entry, T, bool>) Record<T>() =>
        Format<T>((entry, missing) => entry.GetRecord<T>() ?? missing, (entry, value) => entry.SetRecord(value));

    static (Func<Entry, T, T>, Func<Entry, T, bool>) Format<T>(Func<Entry, T, T> read, Func<Entry, T, bool> write) => (read, write);
}
