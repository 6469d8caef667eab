namespace Messages;

/// <summary>The experience of each stat.</summary>
public sealed record SubmitStatXP
{
    public SubmitStatXPEntry
        str = new(), vit = new(), spd = new(), dex = new(), @int = new(), per = new(), def = new(), eva = new(), favor = new();
}
