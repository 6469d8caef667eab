namespace Messages;

/// <summary>The record of a run, and whose it is.</summary>
public sealed record SubmitRequest
{
    public string wallet_address = "", run_id = "";
    public SubmitLedger ledger = new();
}
