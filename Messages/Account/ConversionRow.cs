namespace Messages;

/// <summary>Monster Cores that were exchanged for Crystal Cores.</summary>
public sealed record ConversionRow
{
    public string id = "";
    public long mc_amount;
    public float cc_amount;
    public int rate_used;
    public string status = "";        // "complete" when it is done
    public string tx_signature = "", utc_time = "";
}
