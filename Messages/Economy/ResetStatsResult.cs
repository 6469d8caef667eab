namespace Messages;

/// <summary>The stats after all points were taken back.</summary>
public sealed record ResetStatsResult
{
    public bool ok, idempotent;
    public int
        permanent_str, permanent_vit, permanent_spd, permanent_dex, permanent_int, permanent_per, permanent_def, permanent_eva,
        permanent_favor, unspent_points;
    public long new_mc_balance;
    public string reset_at = "";
    public int reset_number, free_resets_remaining;
    public long next_cost_mc;
    public int retry_after_seconds;
    public string reason_code = "";
}
