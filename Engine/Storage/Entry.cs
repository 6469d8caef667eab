using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>What the store holds under one key: a number, a text, or nothing. It stays the same object, also when it is deleted.</summary>
sealed class Entry
{
    double number;

    public string? Text { get; private set; }
    public bool HasNumber { get; private set; }
    public bool IsThere => HasNumber || Text != null;

    public float? Decimal => HasNumber ? (float)number : null;
    public int? Whole => HasNumber && (int)number == number ? (int)number : null;

    /// <summary>No number in the file holds 64 bits, so a text does.</summary>
    public long? Long => long.TryParse(Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value) ? value : Whole;

    /// <returns>whether it changed</returns>
    public bool Set(double value)
    {
        if (HasNumber && number.Equals(value)) return false;
        (HasNumber, number, Text) = (true, value, null);
        return true;
    }

    /// <inheritdoc cref="Set(double)"/>
    public bool Set(string? value)
    {
        if (!HasNumber && Text == value) return false;
        (HasNumber, Text) = (false, value);
        return true;
    }

    public bool Clear() => Set(null);

    public void Write(Utf8JsonWriter file, string key)
    {
        if (Text != null) file.WriteString(key, Text);
        else if (Whole is { } whole) file.WriteNumber(key, whole);
        else if (Decimal is { } value && float.IsFinite(value)) file.WriteNumber(key, value);
    }
}
