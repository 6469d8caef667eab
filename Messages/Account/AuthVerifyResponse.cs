namespace Messages;

/// <summary>The session that a signature has opened.</summary>
public sealed record AuthVerifyResponse
{
    public string token = "";
    public long expires_at;        // Unix seconds
}
