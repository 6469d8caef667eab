namespace Messages;

/// <summary>A time in which the game stood still.</summary>
public sealed record SubmitPauseInterval
{
    public string utc_start = "", utc_end = "";
    public float duration_sec;
}
