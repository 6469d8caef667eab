namespace Messages;

/// <summary>What a death costs the player at the guild.</summary>
public sealed record ForfeitContractsResult
{
    public bool ok;
    public int forfeited_count;
    public long total_forfeited_dust;
}
