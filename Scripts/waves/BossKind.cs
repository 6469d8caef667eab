namespace Game;

/// <summary>Who comes in a boss wave.</summary>
public enum BossKind { ManaBlight, SporeKing, BlockerKing }
