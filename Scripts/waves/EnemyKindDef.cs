namespace Game;

/// <summary>How a wave's enemy of one kind comes to be.</summary>
/// <param name="namePrefix">begins the name under which the run's record lists it</param>
/// <param name="template">the path of its body</param>
public sealed record EnemyKindDef(EnemySlotKind slotKind, float scale, string namePrefix, string template, int prewarm);
