using System.Security.Cryptography;
using System.Text;
using NSec.Cryptography;
using Key = NSec.Cryptography.Key;

namespace Game;

/// <summary>A wallet for who has none: its key is made on this machine, and never leaves it.</summary>
public sealed class InGameWallet : Wallet
{
    const int SECRET_BYTES = 32;

    Key? key;

    /// <summary>Another password opens another wallet, so whoever publishes the game keeps to the one he began with.</summary>
    public override Task<string?> Login(CancellationToken stop) => Task.Run(() =>
    {
        byte[] secret = HKDF.DeriveKey(HashAlgorithmName.SHA256, Secret.Get("wallet", SECRET_BYTES), SECRET_BYTES, info: Encoding.UTF8.GetBytes(Settings.Instance.LOCAL_WALLET_PASSWORD));
        key = Key.Import(SignatureAlgorithm.Ed25519, secret, KeyBlobFormat.RawPrivateKey);
        return (string?)Address;
    }, stop);

    string Address => Base58.Write(key!.PublicKey.Export(KeyBlobFormat.RawPublicKey));

    public override SignedLogin? SignChallenge()
    {
        if (key == null) return null;
        string message = BuildChallenge(Address, MakeNonce(), MakeTimestamp());
        return new(Address, message, Convert.ToBase64String(SignatureAlgorithm.Ed25519.Sign(key, Encoding.UTF8.GetBytes(message))));
    }
}
