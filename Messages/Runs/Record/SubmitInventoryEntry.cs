namespace Messages;

/// <summary>So many of an item, and where they are when that matters.</summary>
public sealed record SubmitInventoryEntry
{
    public string item = "";
    public int count;
    public string location = "";
}
