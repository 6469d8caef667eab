namespace Messages;

/// <summary>The server's answer to a run that starts.</summary>
public sealed record RunStartResult
{
    public bool ok;
    public string run_id = "", run_seed_hex = "", reason_code = "";
}
