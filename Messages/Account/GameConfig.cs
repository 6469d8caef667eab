namespace Messages;

/// <summary>Texts and numbers, all written as texts, that the server sets for every player.</summary>
public sealed record GameConfig
{
    public Dictionary<string, string> values = [];
}
