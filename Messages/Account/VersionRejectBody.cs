namespace Messages;

/// <summary>The server no longer speaks to this version of the game.</summary>
public sealed record VersionRejectBody
{
    public string error = "", reason_code = "", min_version = "", client_download_url = "";
}
