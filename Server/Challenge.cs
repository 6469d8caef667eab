namespace Server;

/// <summary>The text by which a wallet proves that it is here now.</summary>
static class Challenge
{
    static readonly TimeSpan longest = TimeSpan.FromMinutes(10);        // a browser leaves five to sign it

    /// <param name="last">the signature of the last time, which opens nothing any more</param>
    public static void Check(AuthVerifyRequest proof, string last, DateTime now)
    {
        string[] lines = proof.message.Split('\n');
        if (lines is not ["ZARN:Ferrun Auth v1", _, ['N', 'o', 'n', 'c', 'e', ':', ' ', ..], ['T', 'i', 'm', 'e', 's', 't', 'a', 'm', 'p', ':', ' ', .. var time]]
            || lines[1] != "Wallet: " + proof.wallet) throw new Refusal("bad_message", 401);
        if (Calendar.Read(time) is not { } signed || (now - signed).Duration() > longest) throw new Refusal("message_expired", 401);
        if (proof.signature == last || !WalletKey.HasSigned(proof.wallet, proof.message, proof.signature)) throw new Refusal("bad_signature", 401);
    }
}
