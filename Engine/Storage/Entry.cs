using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// What the store holds under one key: a number, a text, or nothing. It stays the same object, also when it is deleted. A
/// record stands there as JSON, into which it is turned only when somebody reads or writes the text.
/// </summary>
sealed class Entry
{
    static readonly JsonSerializerOptions format = new()
    {
        IncludeFields = true, IgnoreReadOnlyProperties = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    double number;
    string? text;
    object? record;

    public string? Text => text ??= record == null ? null : JsonSerializer.Serialize(record, format);
    public bool HasNumber { get; private set; }
    public bool IsThere => HasNumber || text != null || record != null;

    public float? Decimal => HasNumber ? (float)number : null;
    public int? Whole => HasNumber && (int)number == number ? (int)number : null;

    /// <summary>No number in the file holds 64 bits, so a text does.</summary>
    public long? Long => long.TryParse(Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value) ? value : Whole;

    /// <returns>null also for a text that is no such record</returns>
    public T? GetRecord<T>()
    {
        if (record is not T && text != null)
            try { record = JsonSerializer.Deserialize<T>(text, format); }
            catch (JsonException error) { Log.Warning($"The store holds no {typeof(T).Name}: {error.Message}"); }
        return record is T known ? known : default;
    }

    /// <returns>whether it changed</returns>
    public bool Set(double value)
    {
        if (HasNumber && number.Equals(value)) return false;
        (HasNumber, number) = (true, value);
        (text, record) = (null, null);
        return true;
    }

    /// <inheritdoc cref="Set(double)"/>
    public bool Set(string? value)
    {
        if (!HasNumber && text == value && (text != null || record == null)) return false;
        (HasNumber, text, record) = (false, value, null);
        return true;
    }

    /// <inheritdoc cref="Set(double)"/>
    public bool SetRecord(object? value)
    {
        if (!HasNumber && Equals(record, value)) return false;
        (HasNumber, text, record) = (false, null, value);
        return true;
    }

    public bool Clear() => Set(null);
    public Entry Copy() => (Entry)MemberwiseClone();

    public void Write(Utf8JsonWriter file, string key)
    {
        if (Text != null) file.WriteString(key, Text);
        else if (Whole is { } whole) file.WriteNumber(key, whole);
        else if (Decimal is { } value && float.IsFinite(value)) file.WriteNumber(key, value);
    }
}
