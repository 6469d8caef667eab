namespace Messages;

/// <summary>A contract that the player has taken.</summary>
public sealed record PlayerContractRow
{
    public long id;
    public string contract_key = "";
    public string state = "";        // "completed" when it can be turned in
    public int required_count;
    public long payout_dust, reserved_gross_dust, reserved_tax_dust;
    public string accepted_on_utc_date = "", accepted_at = "", completed_at = "";
}
