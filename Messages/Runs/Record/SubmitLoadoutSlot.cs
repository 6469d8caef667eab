namespace Messages;

/// <summary>An attack and its level.</summary>
public sealed record SubmitLoadoutSlot
{
    public int slot_index;
    public string attack_type = "";
    public int level;
}
