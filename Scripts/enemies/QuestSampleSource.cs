namespace Game;

/// <summary>The family of an enemy, by which its samples and kills count.</summary>
public enum QuestSampleSource { None, SlimeFamily, SplitterFamily, SporekinFamily, BossSlime, RedDragon }
