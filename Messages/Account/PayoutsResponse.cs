namespace Messages;

/// <summary>What was paid to a wallet.</summary>
public sealed record PayoutsResponse
{
    public string wallet_address = "";
    public PayoutRow[] payouts = [];
}
