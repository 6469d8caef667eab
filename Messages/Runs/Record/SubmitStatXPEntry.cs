namespace Messages;

/// <summary>The experience of one stat, and the level that it gives.</summary>
public sealed record SubmitStatXPEntry
{
    public float xp;
    public int lv;
}
