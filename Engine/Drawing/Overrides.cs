namespace Engine;

/// <summary>How one object differs from its material. What is not set here stays the material's.</summary>
public record struct Overrides
{
    public Color? Color, Emission;

    /// <summary>0 whole .. 1 gone.</summary>
    public float Dissolve;

    /// <summary>0 to 1, so that equal things do not move in step.</summary>
    public float Phase;

    /// <summary>The picture of a sheet; how far a marker has filled; how strongly loot glints.</summary>
    public float Cell;
}
