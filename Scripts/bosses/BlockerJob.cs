namespace Game;

/// <summary>What a cube is after: a corner of the cage, the Guardian himself, or the Great Tree.</summary>
public enum BlockerJob { Box, Slam, Drain }
