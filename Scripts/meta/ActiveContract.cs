namespace Game;

/// <summary>A contract that the player has taken.</summary>
/// <param name="questId">names its <see cref="QuestDef"/></param>
/// <param name="takenAt">as the server wrote it</param>
/// <param name="serverId">by which the server knows this one</param>
public sealed record ActiveContract(string questId, ContractState state, string takenAt, long serverId)
{
    public static ActiveContract From(PlayerContractRow row) => new(row.contract_key,
        row.state.Equals("completed", StringComparison.OrdinalIgnoreCase) ? ContractState.Complete : ContractState.Active, row.accepted_at, row.id);
}
