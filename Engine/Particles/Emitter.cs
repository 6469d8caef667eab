namespace Engine;

/// <summary>The form from which particles start, and with it the way that they take.</summary>
public enum EmitterForm
{
    Point,      // all ways
    Sphere,     // outwards
    Cone,       // along z, up to the angle aside
    Circle,     // outwards in the x-y plane
    Edge,       // along x, moving along y
}

/// <param name="Thickness">0: only from its border, 1: from all of it</param>
/// <param name="Angle">of a cone, in degrees</param>
/// <param name="Arc">of a circle or cone, in degrees</param>
public readonly record struct Emitter(EmitterForm Form, float Radius = 1, float Thickness = 1, float Angle = 25, float Arc = 360);
