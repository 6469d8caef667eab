namespace Messages;

/// <summary>The guild's rules of the day.</summary>
public sealed record GuildConfigSnapshot
{
    public long daily_cap_cc, cc_committed_today;
    public int payout_tax_bps;        // hundredths of a percent
    public string utc_date = "", week_start_utc = "";
    public long cc_daily_cap_per_player, cc_daily_cap_global;
    public int cc_vault_max_days, cc_overcap_efficiency_pct;
    public long cc_global_committed_today;
}
