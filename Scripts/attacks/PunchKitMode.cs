namespace Game;

/// <summary>How a punch kit shows all directions: by one picture that is turned, or by three.</summary>
public enum PunchKitMode { SingleRotating, Directional }
