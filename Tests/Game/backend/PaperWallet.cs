namespace Tests;

/// <summary>Signs whatever it is asked to, under any address.</summary>
sealed class PaperWallet(string address) : Wallet
{
    public override Task<string?> Login(CancellationToken stop) => Task.FromResult<string?>(address);
    public override SignedLogin SignChallenge() => new(address, "challenge", "signature");
}
