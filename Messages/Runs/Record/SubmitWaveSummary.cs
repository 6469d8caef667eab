namespace Messages;

/// <summary>The figures of one wave.</summary>
public sealed record SubmitWaveSummary
{
    public int wave;
    public float duration_sec;
    public int kills, mc_dropped, mc_picked_up, xp_dropped, xp_picked_up;
    public float damage_dealt, damage_taken;
    public int boss_killed;        // 1 or 0
}
