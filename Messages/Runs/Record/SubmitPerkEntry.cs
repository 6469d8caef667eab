namespace Messages;

/// <summary>A perk, and how often it was taken.</summary>
public sealed record SubmitPerkEntry
{
    public string perk_type = "";
    public int stacks;
}
