namespace Messages;

/// <summary>A wallet proves that it signed the message.</summary>
public sealed record AuthVerifyRequest
{
    public string wallet = "", signature = "", message = "";
}
