namespace Server;

/// <summary>The text by which a wallet proves that it is here now.</summary>
static class Challenge
{
    const string TIME = "\nTimestamp: ";

    static readonly TimeSpan longest = TimeSpan.FromMinutes(10);        // a browser leaves five to sign it

    /// <param name="used">those that have opened a session: none opens another, however its signature is written</param>
    public static void Check(AuthVerifyRequest proof, List<string> used, DateTime now)
    {
        string[] lines = proof.message.Split('\n');
        if (lines is not ["ZARN:Ferrun Auth v1", _, ['N', 'o', 'n', 'c', 'e', ':', ' ', ..], _] || lines[1] != "Wallet: " + proof.wallet)
            throw new Refusal("bad_message", 401);
        if (!IsFresh(proof.message, now)) throw new Refusal("message_expired", 401);
        if (used.Contains(proof.message) || !WalletKey.HasSigned(proof.wallet, proof.message, proof.signature)) throw new Refusal("bad_signature", 401);
    }

    public static bool IsFresh(string message, DateTime now) =>
        message.Split(TIME) is [_, var time] && Calendar.Read(time) is { } signed && (now - signed).Duration() <= longest;
}
