using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// What the game remembers from one start to the next: whole numbers, decimals and texts by name. Without a file, as in
/// tests, it remembers them as long as the program runs.
/// </summary>
public static class Store
{
    static readonly JsonSerializerOptions layout = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,              // readable; it never stands in a web page
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    static readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);
    static SafeFile? file;

    public static bool Has(string key) => values.ContainsKey(key);
    public static int GetInt(string key, int missing = 0) => values.GetValueOrDefault(key) is int value ? value : missing;
    public static string GetText(string key, string missing = "") => values.GetValueOrDefault(key) is string value ? value : missing;
    public static float GetFloat(string key, float missing = 0) =>
        values.GetValueOrDefault(key) switch { float value => value, int whole => whole, _ => missing };

    public static void Set(string key, int value) => values[key] = value;
    public static void Set(string key, float value) => values[key] = value;
    public static void Set(string key, string value) => values[key] = value;
    public static void Delete(string key) => values.Remove(key);
    public static void DeleteAll() => values.Clear();

    /// <summary>
    /// Brings everything to the disk, beside the frame. By itself this happens when the program is left or minimised.
    /// </summary>
    public static void Save() => file?.Write(JsonSerializer.SerializeToUtf8Bytes(values, layout));

    /// <summary>Goes on from what an earlier start of the program has left in this file, and saves to it from now on.</summary>
    public static void Open(string path)
    {
        Reset();
        file = new(path);
        file.Read(Parse);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Close();
    }

    /// <summary>Saves, waits for it, and lets go of the file.</summary>
    public static void Close()
    {
        Save();
        file?.Finish();
        file = null;
    }

    internal static void Reset()
    {
        Close();
        values.Clear();
    }

    static void Parse(byte[] text)
    {
        foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) ?? [])
            if (value.ValueKind == JsonValueKind.String) Set(key, value.GetString()!);
            else if (value.ValueKind != JsonValueKind.Number) Log.Warning($"The store holds no number or text at \"{key}\"");
            else if (value.TryGetInt32(out int whole)) Set(key, whole);
            else Set(key, value.GetSingle());
    }
}
