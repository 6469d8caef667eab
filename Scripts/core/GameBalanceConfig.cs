using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>
/// Every number that tunes the game. The values here are the built-in ones; the file "GameBalanceConfig" in the content
/// holds what this game sets otherwise.
/// </summary>
public sealed partial class GameBalanceConfig
{
    static readonly JsonSerializerOptions format = new()
    {
        IncludeFields = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() }, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static GameBalanceConfig Instance => field ??= Load();

    static GameBalanceConfig Load() =>
        Resources.Read("GameBalanceConfig.json") is { } file ? JsonSerializer.Deserialize<GameBalanceConfig>(file, format)! : new();
}
