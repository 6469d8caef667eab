namespace Game;

/// <summary>How an enemy takes hits; bosses and cubes change it in the fight.</summary>
public enum EnemyStatus { Normal, Invulnerable, Vulnerable }
