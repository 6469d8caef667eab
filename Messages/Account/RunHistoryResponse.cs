namespace Messages;

/// <summary>What an account has played and exchanged.</summary>
public sealed record RunHistoryResponse
{
    public string wallet_address = "";
    public RunHistoryRow[] runs = [];
    public ConversionRow[] conversions = [];
}
