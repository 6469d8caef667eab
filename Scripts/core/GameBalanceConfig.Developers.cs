namespace Game;

// Which balance is in force, and switches for developers.
public sealed partial class GameBalanceConfig
{
    public bool godMode;
    public bool treeGodMode;
    public bool oneShotKills;
    public bool testLoadoutEnabled;
    public bool bagSlotTestMode;
    public bool showFPSCounter;
    public bool debugShowResultsOnBoot;
    public bool debugBlockerFaceColours;
    public bool debugGrantSurgeStoneMaxed;
    public int testAttackLevel = 1;
    public string combatBalanceRevision = "";
    public WaveTestConfig waveTest = new();
    public AttackType testSlot0Weapon, testSlot1Attack, testSlot2Attack;
}
