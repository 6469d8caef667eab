namespace Messages;

/// <summary>So many of an item lie at one place.</summary>
public sealed record InventoryEntry
{
    public string item = "", location = "";
    public int count;
}
