using System.Collections.Specialized;
using System.Text;
using NSec.Cryptography;
using Key = NSec.Cryptography.Key;

namespace Tools;

/// <summary>In place of the page on which a browser's wallet signs: this one has a wallet of its own, and signs at once.</summary>
public sealed class LinkPage
{
    public const string PATH = "/web/link/index.html";

    readonly Key key = Key.Import(SignatureAlgorithm.Ed25519, Secret.Get("browser wallet", 32), KeyBlobFormat.RawPrivateKey);

    /// <returns>where the browser brings the signature to; null when no game has asked for it</returns>
    public string? Sign(NameValueCollection query)
    {
        if (!ushort.TryParse(query["port"], out ushort port)) return null;
        string address = Base58.Write(key.PublicKey.Export(KeyBlobFormat.RawPublicKey));
        string message = Wallet.BuildChallenge(address, query["nonce"] ?? "", query["ts"] ?? "");
        string signature = Convert.ToBase64String(SignatureAlgorithm.Ed25519.Sign(key, Encoding.UTF8.GetBytes(message)));
        return $"http://127.0.0.1:{port}/?token={Escape(query["token"])}&addr={address}&sig={Escape(signature)}&msg={Escape(message)}";
    }

    static string Escape(string? text) => Uri.EscapeDataString(text ?? "");
}
