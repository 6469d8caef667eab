using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>Stands for a wallet in what is kept on this machine: it can be recognized, but nobody reads whose it is.</summary>
public static class WalletMark
{
    const int LENGTH = 16;

    /// <returns>nothing for no address</returns>
    public static string Of(string address) =>
        address == "" ? "" : Convert.ToBase64String(HMACSHA256.HashData(Secret.Get("device", length: 32), Encoding.UTF8.GetBytes(address)), 0, LENGTH);

    public static string OfSignedIn => Of(WalletManager.SignedInWallet);
}
