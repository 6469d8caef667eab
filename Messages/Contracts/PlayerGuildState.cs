namespace Messages;

/// <summary>How the player stands with the guild.</summary>
public sealed record PlayerGuildState
{
    public bool has_g_license;
    public string license_rank = "";
    public bool g_license_grant_paid, proving_quest_reward_paid, proving_quest_complete;
    public long cc_credited_today_dust, cc_pending_balance_dust;
}
