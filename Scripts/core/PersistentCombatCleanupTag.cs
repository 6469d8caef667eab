namespace Game;

/// <summary>Marks what only a wipe of the whole world removes.</summary>
public sealed class PersistentCombatCleanupTag : Component;
