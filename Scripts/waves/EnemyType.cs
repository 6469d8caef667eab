namespace Game;

/// <summary>The kinds of enemies as the run's record names them.</summary>
public enum EnemyType { Unknown, Hunter, Attacker, Sporekin, Splitter, Boss, Blocker }
