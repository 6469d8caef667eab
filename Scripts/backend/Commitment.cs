namespace Game;

/// <summary>How sure the chain must be of a balance before it tells it.</summary>
public enum Commitment { Finalized, Confirmed }
