namespace Game;

/// <summary>Marks what outlasts a wipe of the world.</summary>
public interface IPersistable;
