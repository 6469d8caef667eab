namespace Messages;

/// <summary>The stats after points were given to them.</summary>
public sealed record SpendStatPointsResult
{
    public bool ok;
    public PermanentStats permanent_stats = new();
    public string[] flags = [];
    public string error = "", reason_code = "";
}
