namespace Game;

/// <summary>The bosses that a wave can bring.</summary>
public enum BossKind { ManaBlight, SporeKing, BlockerKing }
