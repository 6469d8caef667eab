namespace Messages;

/// <summary>How often a contract was taken this week.</summary>
public sealed record WeeklyAcceptRow
{
    public string contract_key = "";
    public int accept_count;
}
