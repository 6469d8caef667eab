using System.Collections.Specialized;

namespace Tools;

/// <summary>In place of the page on which a browser's wallet signs: this one has a wallet of its own, and signs at once.</summary>
public sealed class LinkPage
{
    public const string PATH = "/web/link/index.html";

    readonly WalletKey key = new(Secret.Get("browser wallet", 32));

    /// <returns>where the browser brings the signature to; null when no game has asked for it</returns>
    public string? Sign(NameValueCollection query)
    {
        if (!ushort.TryParse(query["port"], out ushort port)) return null;
        string message = Wallet.BuildChallenge(key.Address, query["nonce"] ?? "", query["ts"] ?? "");
        return $"http://127.0.0.1:{port}/?token={Escape(query["token"])}&addr={key.Address}&sig={Escape(key.Sign(message))}&msg={Escape(message)}";
    }

    static string Escape(string? text) => Uri.EscapeDataString(text ?? "");
}
