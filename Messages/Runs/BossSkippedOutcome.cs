namespace Messages;

/// <summary>A boss that pays nothing, as he has paid before.</summary>
public sealed record BossSkippedOutcome
{
    public int wave;
    public string reason_code = "";
}
