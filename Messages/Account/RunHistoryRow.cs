namespace Messages;

/// <summary>A run as the server remembers it.</summary>
public sealed record RunHistoryRow
{
    public string run_id = "";
    public int wave_reached, cores_claimed, cores_awarded, total_kills;
    public bool extracted;
    public string validation_status = "";        // "valid", "flagged" or "rejected"
    public string rejection_reason = "", utc_end_time = "", utc_submit_time = "";
    public float client_run_seconds;
}
