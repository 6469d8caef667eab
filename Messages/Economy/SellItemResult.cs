namespace Messages;

/// <summary>What an item has brought.</summary>
public sealed record SellItemResult : DealResult
{
    public bool idempotent;
    public string item_type = "";
    public long mc_credited, mc_pending_added, mc_forfeited, new_mc_balance;
    public long cc_credited_today_dust, cc_daily_cap_dust, cc_remaining_today_dust;
}
