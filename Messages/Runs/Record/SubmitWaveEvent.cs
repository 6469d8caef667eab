namespace Messages;

/// <summary>A wave began or ended.</summary>
public sealed record SubmitWaveEvent
{
    public int wave_number;
    public string transition = "";        // "started" or "completed"
    public string utc_timestamp = "";
}
