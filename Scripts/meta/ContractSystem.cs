namespace Game;

/// <summary>The guild's contracts. None is open yet, so no enemy leaves a sample.</summary>
public sealed class ContractSystem : Service<ContractSystem>
{
    public static bool RollSampleDrop(QuestSampleSource source, Vector3 position) => false;
}
