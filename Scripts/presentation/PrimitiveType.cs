namespace Game;

/// <summary>The forms of which code-built things are put together; their sizes stand at <see cref="Shapes"/>.</summary>
public enum PrimitiveType { Sphere, Capsule, Cylinder, Cube, Plane, Quad }
