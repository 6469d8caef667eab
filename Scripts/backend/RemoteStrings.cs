using System.Globalization;

namespace Game;

/// <summary>Texts and numbers that the server may set otherwise. Until it is heard, the game's own ones serve.</summary>
public static class RemoteStrings
{
    static IReadOnlyDictionary<string, string>? _cache;

    public static void Populate(IReadOnlyDictionary<string, string>? map) => _cache = map ?? _cache;

    public static string Get(string key, string fallback) => _cache?.GetValueOrDefault(key) is { Length: > 0 } text ? text : fallback;

    public static int GetInt(string key, int fallback) =>
        int.TryParse(Get(key, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : fallback;
}
