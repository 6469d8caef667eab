namespace Game;

/// <summary>Marks what every sweep between runs removes: what flies, flashes or warns.</summary>
public sealed class CombatCleanupTag : Component;
