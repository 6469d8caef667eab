namespace Messages;

/// <summary>A boss whose reward could not be paid yet.</summary>
public sealed record BossFailedOutcome
{
    public int wave;
    public string error = "";
    public long payout_dust;
}
