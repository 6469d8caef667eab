namespace Messages;

/// <summary>What a newcomer must have done in one run, and come back from it, to earn his licence. The game shows it, a server judges it.</summary>
public static class ProvingQuest
{
    public const int TREE_HEALTH = 500, BOSSES = 2, LEVEL = 10, CARD_UPGRADES = 1;
}
