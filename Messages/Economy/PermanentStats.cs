namespace Messages;

/// <summary>The points that a player has given to his stats, and those he still may.</summary>
public sealed record PermanentStats
{
    public int str, vit, spd, dex, @int, per, def, eva, favor, unspent;
}
