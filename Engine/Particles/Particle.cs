namespace Engine;

/// <summary>One live particle. Code that walks them may change all of it.</summary>
public struct Particle
{
    public Vector3 Position, Velocity;       // in the space of its system
    public float Size, Rotation;             // as it started; degrees
    public float Lifetime, Remaining;        // seconds
    public float Spin;                       // degrees per second
    public Color Color;                      // as it started
    public float Cell;                       // the picture of a sheet
}
