namespace Game;

/// <summary>A run in progress.</summary>
public sealed record RunSnapshot
{
    public string savedAtUtc = "";
    public int wave;
    public int runSTR, runVIT, runSPD, runDEX, runINT, runDEF, runEVA, runFAVOR;
    public int runLevel, runCurrentXP, runCores, runTokens;
    public float treeHP;
    public List<string> attackTypes = [], perkTypes = [], bagSlotTypes = [];
    public List<int> attackLevels = [], perkStacks = [], bagSlotCounts = [];        // of those above, in their order
}
