namespace Engine;

/// <summary>The game cannot go on, and only the player can mend it: the message tells him how.</summary>
public abstract class FatalException(string message) : Exception(message);
