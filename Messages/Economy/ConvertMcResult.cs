namespace Messages;

/// <summary>The bank's answer.</summary>
public sealed record ConvertMcResult : DealResult
{
    public bool idempotent;
    public long mc_debited, mc_tax, mc_to_convert;
    public float cc_amount;
    public string tx_signature = "", explorer_url = "";
    public long new_mc_balance;
    public long cc_credited_today_dust, cc_daily_cap_dust, cc_remaining_today_dust;
}
