namespace Messages;

/// <summary>The shop's answer.</summary>
public sealed record SpendMcResult
{
    public bool ok;
    public string item_type = "";
    public long mc_debited, new_mc_balance;
    public string reason_code = "";
    public bool free_claim;        // it was a gift
}
