namespace Game;

/// <summary>The kinds of enemies that waves are made of; each has a pool of its own.</summary>
public enum EnemySlotKind { Hunter, Attacker, Sporekin, Splitter, Blocker }
