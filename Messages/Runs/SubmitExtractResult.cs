namespace Messages;

/// <summary>The server's verdict on a run.</summary>
public sealed record SubmitExtractResult
{
    public string status = "";        // "valid", "flagged" or "rejected"
    public int cores_awarded;
    public float quorl_amount;
    public string reason_code = "";
    public string[] flags = [];
    public string run_id = "";
    public string security_mode = "", payout_status = "", tx_signature = "", explorer_url = "", payout_error = "";
    public long mc_direct, mc_pending, mc_penalty_kept, mc_to_treasury, mc_total_kept, mc_pending_balance_after;
    public long daily_cap, vault_cap, credited_today;
}
