namespace Messages;

/// <summary>What the boss of a wave has paid to this account.</summary>
public sealed record BossKillRewardRow
{
    public int wave;
    public long quorl_amount_dust;
    public string status = "";        // "completed", "processing" or "failed"
    public string paid_at = "", tx_signature = "", run_id = "";
}
