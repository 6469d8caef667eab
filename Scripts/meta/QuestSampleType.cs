namespace Game;

/// <summary>The material samples that enemies leave for contracts.</summary>
public enum QuestSampleType { None, SlimeSample, SplitterSample, SporekinSample, BossSlimeSample, DragonScale }
