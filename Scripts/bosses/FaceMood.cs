namespace Game;

/// <summary>What the eyes of a cube tell: it wanders; it heads for its place; it is at it; a blow has found it.</summary>
public enum FaceMood { Calm, Set, Angry, Hurt }
