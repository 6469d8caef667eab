namespace Game;

/// <summary>What holds a player's key: it tells his address, and signs in his name.</summary>
public abstract class Wallet
{
    /// <returns>the address; null when the player refused</returns>
    public abstract Task<string?> Login(CancellationToken stop);

    /// <returns>a challenge with the player's signature; null when there is none to be had without another login</returns>
    public abstract SignedLogin? SignChallenge();

    /// <summary>A signature that the server has taken is worth nothing any more, and must not be seen again.</summary>
    public virtual void ForgetSignature() { }

    /// <summary>The text that proves, once it is signed, who holds the key, and when he did.</summary>
    public static string BuildChallenge(string address, string nonce, string timestamp) =>
        $"ZARN:Ferrun Auth v1\nWallet: {address}\nNonce: {nonce}\nTimestamp: {timestamp}";
}
