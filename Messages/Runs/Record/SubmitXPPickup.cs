namespace Messages;

/// <summary>Experience that was picked up.</summary>
public sealed record SubmitXPPickup
{
    public int wave;
    public float run_time;
    public int xp_value;
    public string source = "";
    public int merge_level;
    public bool was_stationary;
    public float perk_multiplier;
    public int raw_value;
}
