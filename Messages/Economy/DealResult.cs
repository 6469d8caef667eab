namespace Messages;

/// <summary>What every answer to a deal tells: whether it was made, and if not, why.</summary>
public abstract record DealResult
{
    public bool ok;
    public string reason_code = "";
}
