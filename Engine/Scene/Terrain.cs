namespace Engine;

/// <summary>A kind of grass and how much of it grows where.</summary>
/// <param name="Density">tufts in each cell: rows along z, columns along x</param>
/// <param name="Tint">the colour of a tuft by its x and z; none: the material's</param>
public sealed record GroundDetail(Mesh? Mesh, Material? Material, byte[,] Density, Func<float, float, Color>? Tint = null);

/// <summary>The ground: a flat square whose corner of smallest x and z is its object, and what grows on it.</summary>
public sealed class Terrain(float width, params GroundDetail[] details) : Component
{
    /// <summary>The one that lies in the scene.</summary>
    public static Terrain? Active => World.Find<Terrain>();

    public float Width => width;
    public IReadOnlyList<GroundDetail> Details => details;

    /// <summary>Cells along one side.</summary>
    public int Resolution => details.Length > 0 ? details[0].Density.GetLength(0) : 0;

    /// <summary>Above the origin of the world, not of the terrain.</summary>
    public float GetHeight(float x, float z) => Position.Y;
}
