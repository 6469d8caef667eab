namespace Game;

/// <summary>The guild's quests. There are none to follow yet.</summary>
public sealed class QuestSystem : Service<QuestSystem>
{
    public void ResetCurrentRunProgress() { }
    public void NotifyEnemyKilledForQuests(int typeId) { }
    public void NotifyBossKilled() { }
    public void NotifyCardUpgraded() { }
    public void OnPlayerDeath() { }
    public void OnLevelReached(int level) { }
    public void AddPendingRunSample(QuestSampleType type, int count) { }

    /// <summary>Of the open contracts that ask for a sample.</summary>
    public static IReadOnlyList<Color> GetContractColors(QuestSampleType type) => [];
}
