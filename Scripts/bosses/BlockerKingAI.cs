namespace Game;

/// <summary>The king of the cubes.</summary>
public sealed class BlockerKingAI : BlockerAI;
