namespace Game;

/// <summary>Its object outlasts a wipe of the world.</summary>
public sealed class PersistTag : Component, IPersistable;
