namespace Messages;

/// <summary>What a contract asks for: kills with the kind "kill_count", else samples.</summary>
public sealed record ContractObjectiveRow
{
    public string kind = "", sample_key = "", enemy_family = "", boss_key = "";
}
