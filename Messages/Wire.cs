using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Messages;

/// <summary>
/// Records as JSON without spaces, in which some texts are searched for as they stand. What a sender leaves out or writes as
/// null keeps the value of a new record, and a row that is null is none.
/// </summary>
public static class Wire
{
    static readonly JsonSerializerOptions format = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,              // it never stands in a web page
        Converters = { new LenientNumber<int>(), new LenientNumber<long>(), new LenientNumber<float>(), new LenientFlag() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { PassOverNull } },
    };

    /// <summary>The first time with each record takes longer than a frame, so it is better had before.</summary>
    public static void Rehearse()
    {
        Write(new Request());
        Write(new SubmitRequest());
        Read<ProgressionResult>("{}");
        Read<ListContractsResult>("{}");
        Read<SubmitExtractResult>("{}");
    }

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, format);

    /// <returns>null when the text is no such record</returns>
    public static T? Read<T>(string? text) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try { return JsonSerializer.Deserialize<T>(text, format); }
        catch (JsonException) { return null; }
    }

    static void PassOverNull(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property is { Set: { } set, PropertyType.IsValueType: false })
                property.Set = (record, value) => { if (value != null) set(record, DropNull(value)); };
    }

    static object DropNull(object value)
    {
        if (value is not IList rows || !rows.Contains(null)) return value;
        if (!rows.IsFixedSize)
        {
            while (rows.Contains(null)) rows.Remove(null);
            return rows;
        }
        object[] kept = [.. rows.OfType<object>()];
        var array = Array.CreateInstance(rows.GetType().GetElementType()!, kept.Length);
        kept.CopyTo(array, 0);
        return array;
    }
}
