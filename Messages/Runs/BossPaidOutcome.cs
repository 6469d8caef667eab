namespace Messages;

/// <summary>A boss whose reward was paid.</summary>
public sealed record BossPaidOutcome
{
    public int wave;
    public long amount_dust;
    public string tx_signature = "";
}
