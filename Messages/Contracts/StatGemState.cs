namespace Messages;

/// <summary>When stats can be reset again.</summary>
public sealed record StatGemState
{
    public string last_reset_at = "";
    public int cooldown_seconds;
    public string server_now = "";
}
