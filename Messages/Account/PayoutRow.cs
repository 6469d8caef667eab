namespace Messages;

/// <summary>One payment to a wallet.</summary>
public sealed record PayoutRow
{
    public string id = "", run_id = "";
    public int wave_reached;
    public float quorl_amount;
    public string
        status = "", security_mode = "", tx_signature = "", created_at = "", processed_at = "", failure_reason = "",
        explorer_url = "";
}
