namespace Game;

/// <summary>The guild's contracts. None is open yet, so no enemy leaves a sample.</summary>
public sealed class ContractSystem : Service<ContractSystem>
{
    public static bool RollSampleDrop(QuestSampleSource source, Vector3 position) => false;

    /// <summary>The player has as many samples as his contracts can use.</summary>
    public static bool IsAtCap(QuestSampleType type) => false;
    public static void NotifySampleCollected(QuestSampleType type) { }
}
