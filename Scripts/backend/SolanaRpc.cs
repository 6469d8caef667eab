using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>Asks a node of the chain.</summary>
static class SolanaRpc
{
    /// <summary>How many Crystal Cores an address holds, in all its token accounts together.</summary>
    /// <returns>in dust; −1 when there is no answer, or a refusal</returns>
    public static async Task<long> GetBalance(string owner, Commitment commitment)
    {
        if (!SupabaseConfig.IsConfigured || !WebAddress.IsSafe(SolanaConfig.RPC_URL)) return -1;
        string certainty = commitment == Commitment.Finalized ? "finalized" : "confirmed";
        var answer = await Web.PostAsync(SolanaConfig.RPC_URL, $$"""
            {"jsonrpc":"2.0","id":1,"method":"getTokenAccountsByOwner",
            "params":["{{owner}}",{"mint":"{{SolanaConfig.QUORL_MINT}}"},{"encoding":"jsonParsed","commitment":"{{certainty}}"}]}
            """);
        try { return answer.statusCode == 200 && JsonNode.Parse(answer.body!)?["result"]?["value"] is JsonArray accounts ? accounts.Sum(ReadAmount) : -1; }
        catch (Exception error) when (error is JsonException or InvalidOperationException) { return -1; }
    }

    static long ReadAmount(JsonNode? account)
    {
        var amount = account?["account"]?["data"]?["parsed"]?["info"]?["tokenAmount"]?["amount"];
        return long.TryParse((string?)amount, CultureInfo.InvariantCulture, out long dust) ? dust : 0;
    }
}
