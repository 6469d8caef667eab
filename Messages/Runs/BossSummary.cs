namespace Messages;

/// <summary>The rewards of a claim, counted.</summary>
public sealed record BossSummary
{
    public int paid_count, skipped_count, failed_count;
    public long total_paid_dust;
}
