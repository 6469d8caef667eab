namespace Game;

/// <summary>The stats that grow by use. The numbers stand in saved files.</summary>
public enum StatType { STR, VIT, SPD, DEX, INT, DEF, EVA, FAVOR }
