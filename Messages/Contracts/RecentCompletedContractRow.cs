namespace Messages;

/// <summary>A contract that was turned in.</summary>
public sealed record RecentCompletedContractRow
{
    public long id;
    public string contract_key = "", state = "";
    public long payout_dust, reserved_tax_dust, accept_fee_paid_dust;
    public string payout_outcome = "", accepted_on_utc_date = "", accepted_at = "", completed_at = "", turned_in_at = "";
}
