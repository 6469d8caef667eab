namespace Game;

/// <summary>A quarter turn over an edge, which carries a cube onto the next square.</summary>
/// <param name="From">its middle</param>
/// <param name="Lying">how it is turned before</param>
/// <param name="Way">along the lattice</param>
public readonly record struct Tumble(Vector3 From, Quaternion Lying, Vector3 Way, float Edge)
{
    /// <summary>The middle of the square on which it ends, also when it began between squares.</summary>
    public Vector3 Landing => Lattice.SnapToLattice(From + Way * Edge, Edge) with { Y = 0 };

    /// <param name="part">0 to 1</param>
    public (Vector3 Middle, Quaternion Turn) At(float part)
    {
        if (part >= 1) return (Landing with { Y = From.Y }, Lattice.SnapToRightAngles(TurnBy(1) * Lying));
        var turn = TurnBy(part);
        var pivot = (Way - Vector3.UnitY) * (Edge / 2);
        var aside = (Landing - From - Way * Edge) with { Y = 0 };
        return (From + pivot - Vector3.Transform(pivot, turn) + aside * part, turn * Lying);
    }

    Quaternion TurnBy(float part) => Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, Way), part * MathF.PI / 2);
}
