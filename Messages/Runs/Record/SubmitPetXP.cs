namespace Messages;

/// <summary>The experience of the pet that came along.</summary>
public sealed record SubmitPetXP
{
    public int level, xp;
}
