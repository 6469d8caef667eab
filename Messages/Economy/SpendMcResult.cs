namespace Messages;

/// <summary>The shop's answer.</summary>
public sealed record SpendMcResult : DealResult
{
    public string item_type = "";
    public long mc_debited, new_mc_balance;
    public bool free_claim;        // it was a gift
}
