using System.Text.Json;

namespace Game;

// What the server sets for everybody.
public static partial class SupabaseClient
{
    /// <summary>Texts and numbers by name, all as texts; null without an answer. Its RPC address is remembered for later starts.</summary>
    public static async Task<Dictionary<string, string>?> GetGameConfigAsync()
    {
        var answer = await CallEdgeFunctionDetailedAsync("game-config", "{}", useAuth: false);
        if (!IsOk(answer.statusCode) || ReadTexts(answer.body ?? "") is not { } values)
        {
            NoteFailure("game-config", answer);
            return null;
        }
        if (values.GetValueOrDefault(SolanaConfig.PREF_CLIENT_RPC_URL) is { } address && WebAddress.IsSafe(address))
        {
            Store.Set(SolanaConfig.PREF_CLIENT_RPC_URL, address);
            Store.Save();
        }
        return values;
    }

    /// <returns>null when it is no JSON</returns>
    static Dictionary<string, string>? ReadTexts(string json)
    {
        Dictionary<string, string> values = [];
        try
        {
            using var document = JsonDocument.Parse(json);
            var root = document.RootElement;
            if (root.ValueKind == JsonValueKind.Object && root.TryGetProperty("values", out var published)) CollectTexts(published, values);
            return values;
        }
        catch (JsonException) { return null; }
    }

    /// <summary>Groups may stand within groups; their names don't count.</summary>
    static void CollectTexts(JsonElement group, Dictionary<string, string> values)
    {
        if (group.ValueKind != JsonValueKind.Object) return;
        foreach (var entry in group.EnumerateObject())
            if (entry.Value.ValueKind == JsonValueKind.String) values[entry.Name] = entry.Value.GetString()!;
            else CollectTexts(entry.Value, values);
    }
}
