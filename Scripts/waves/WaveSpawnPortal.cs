namespace Game;

/// <summary>A portal out of which a wave comes; it is an enemy itself.</summary>
public sealed class WaveSpawnPortal : BaseEnemyAI;
