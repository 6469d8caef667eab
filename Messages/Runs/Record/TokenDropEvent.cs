namespace Messages;

/// <summary>Monster Cores that the run earned.</summary>
public sealed record TokenDropEvent
{
    public int wave;
    public float runTime;
    public int tokenCount;
    public string source = "", authority = "";
    public int mergeLevel;
    public bool wasStationary;
    public float perkMultiplier;
    public int rawValue;
}
