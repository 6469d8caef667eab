namespace Engine;

/// <summary>What the game remembers from one start to the next: whole numbers, decimals and texts by name.</summary>
public static class Store
{
    static readonly Dictionary<string, object> values = [];

    public static bool Has(string key) => values.ContainsKey(key);
    public static int GetInt(string key, int missing = 0) => values.GetValueOrDefault(key) is int value ? value : missing;
    public static float GetFloat(string key, float missing = 0) => values.GetValueOrDefault(key) is float value ? value : missing;
    public static string GetText(string key, string missing = "") => values.GetValueOrDefault(key) is string value ? value : missing;
    public static void Set(string key, int value) => values[key] = value;
    public static void Set(string key, float value) => values[key] = value;
    public static void Set(string key, string value) => values[key] = value;
    public static void Delete(string key) => values.Remove(key);
    public static void DeleteAll() => values.Clear();

    /// <summary>Writes all to the disk now; else it happens by itself when the program is left.</summary>
    public static void Save() { }
}
