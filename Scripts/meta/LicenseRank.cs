namespace Game;

/// <summary>How much the guild trusts the player.</summary>
public enum LicenseRank { None, G, F, E, D, C, B, A, S, SS }
