namespace Game;

/// <summary>All results that wait for their verdict, the oldest first.</summary>
public sealed record PendingEnvelope
{
    public PendingEntry[] entries = [];
}
