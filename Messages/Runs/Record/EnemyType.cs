namespace Messages;

/// <summary>The kinds of enemies, in the order in which records of runs number them.</summary>
public enum EnemyType { Unknown, Hunter, Attacker, Sporekin, Splitter, Boss, Blocker }
