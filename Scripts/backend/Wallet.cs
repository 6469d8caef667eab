using System.Globalization;
using System.Security.Cryptography;

namespace Game;

/// <summary>What holds a player's key: it tells his address, and signs in his name.</summary>
public abstract class Wallet
{
    /// <returns>the address; null when the player refused</returns>
    public abstract Task<string?> Login(CancellationToken stop);

    /// <returns>a challenge with the player's signature; null when there is none to be had without another login</returns>
    public abstract SignedLogin? SignChallenge();

    /// <summary>Once the server has taken a signature, it serves for nothing more.</summary>
    public virtual void ForgetSignature() { }

    /// <summary>The text that proves, when it is signed, who holds the key, and that he is here now.</summary>
    public static string BuildChallenge(string address, string nonce, string timestamp) =>
        $"ZARN:Ferrun Auth v1\nWallet: {address}\nNonce: {nonce}\nTimestamp: {timestamp}";

    protected static string MakeNonce() => RandomNumberGenerator.GetHexString(32, lowercase: true);
    protected static string MakeTimestamp() => TimeUtil.UtcNow.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);
}
