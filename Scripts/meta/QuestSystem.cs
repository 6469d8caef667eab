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
}
