using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>How many Crystal Cores a wallet holds, asked for as one asks a node of the chain.</summary>
static class TokenAccounts
{
    public static string Tell(string question, List<Account> accounts)
    {
        try
        {
            var asked = JsonNode.Parse(question);
            string? owner = (string?)asked?["params"]?[0];
            JsonArray holdings = [];
            if (accounts.Find(it => it.address == owner) is { } account) holdings.Add(Describe(account.dust));
            var result = new JsonObject { ["value"] = holdings };
            return new JsonObject { ["jsonrpc"] = "2.0", ["id"] = asked?["id"]?.DeepClone(), ["result"] = result }.ToJsonString();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentException)
        {
            throw new Refusal("bad_request", 400);
        }
    }

    static JsonNode? Describe(long dust) => JsonSerializer.SerializeToNode(new
    {
        account = new { data = new { parsed = new { info = new { tokenAmount = new { amount = dust.ToString(), decimals = 6 } } } } },
    });
}
