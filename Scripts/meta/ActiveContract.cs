namespace Game;

/// <summary>A contract that the player has taken.</summary>
/// <param name="questId">names its <see cref="QuestDef"/></param>
/// <param name="takenAt">as the server wrote it</param>
/// <param name="serverId">by which the server knows this one</param>
public sealed record ActiveContract(string questId, ContractState state, string takenAt, long serverId);
