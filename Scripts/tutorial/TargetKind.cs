namespace Game;

/// <summary>What a step of the tour points at: an element that a screen has registered, something in the scene, or a place on the screen.</summary>
public enum TargetKind { None, Anchor, World, ScreenRect }
