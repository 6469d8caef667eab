namespace Messages;

/// <summary>So many samples of a kind.</summary>
public sealed record SampleInventoryRow
{
    public string item_id = "";
    public int count;
}
