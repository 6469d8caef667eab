namespace Engine;

/// <summary>The form from which particles start, and with it the way that they take.</summary>
public enum EmitterForm
{
    Point,      // all ways
    Sphere,     // outwards
    Cone,       // from a disc on the ground, upwards along y; the farther out, the more aside
    Circle,     // outwards in the x-y plane
    Edge,       // along x, moving along y
}

/// <param name="Radius">also half the length of an edge</param>
/// <param name="Thickness">0: only from its border, 1: from all of it</param>
/// <param name="Angle">how far aside a cone's outermost fly, in degrees</param>
/// <param name="Arc">of a circle or cone, in degrees</param>
/// <param name="Turn">of a circle: how far their way is turned aside, in degrees; 90 leads around</param>
/// <param name="IsEven">those of one burst stand at equal distances; else chance places them</param>
public readonly record struct Emitter(
    EmitterForm Form, float Radius = 1, float Thickness = 1, float Angle = 25, float Arc = 360, float Turn = 0, bool IsEven = false)
{
    /// <param name="share">of its burst that was born before it, from anywhere on</param>
    internal (Vector3 Place, Vector3 Way) Start(float share)
    {
        float along = IsEven ? share % 1 : Random.Value, hollow = 1 - Thickness;
        float at = float.DegreesToRadians(Arc) * along;
        var (sin, cos) = MathF.SinCos(at);
        float away = MathF.Sqrt(float.Lerp(hollow * hollow, 1, Random.Value));
        switch (Form)
        {
            case EmitterForm.Circle:
                var (y, x) = MathF.SinCos(at + float.DegreesToRadians(Turn));
                return (new Vector3(cos, sin, 0) * Radius * away, new(x, y, 0));
            case EmitterForm.Cone:
                var (aside, up) = MathF.SinCos(float.DegreesToRadians(Angle) * away);
                return (new Vector3(cos, 0, sin) * Radius * away, new(cos * aside, up, sin * aside));
            case EmitterForm.Edge:
                return (new((along * 2 - 1) * Radius, 0, 0), Vector3.UnitY);
            default:
                float height = Random.Range(-1, 1), ring = MathF.Sqrt(1 - height * height);
                var way = new Vector3(cos * ring, height, sin * ring);
                return (Form == EmitterForm.Point ? default : way * Radius * away, way);
        }
    }
}
