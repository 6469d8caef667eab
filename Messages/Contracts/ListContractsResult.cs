namespace Messages;

/// <summary>All that the guild's screens show. What the server leaves out is null, and nothing is known about it.</summary>
public sealed record ListContractsResult
{
    public bool ok;
    public ContractTemplateRow[]? contracts;
    public PlayerContractRow[]? player_contracts;
    public RecentCompletedContractRow[]? recent_completed;
    public BossKillRewardRow[]? boss_kill_rewards;
    public WeeklyAcceptRow[]? weekly_accepts;
    public GuildConfigSnapshot? guild_config;
    public PlayerGuildState? player;
    public SampleInventoryRow[]? sample_inventory;
    public StatGemState? stat_gem;
    public ShopStateBlock? shop_state;
    public string error = "";
}
