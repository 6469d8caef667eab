namespace Engine;

/// <summary>Something on an object that can be seen. For each picture, it adds itself to the frame.</summary>
public abstract class Renderer : Component
{
    /// <summary>What differs from the material.</summary>
    public Overrides Own;

    /// <summary>The smallest upright box around it, in the world; none when it has no form of its own.</summary>
    public virtual Bounds? Bounds => null;

    protected internal abstract void Draw(Frame frame);

    /// <summary>An object of a material with its own differences.</summary>
    protected Instance Differing(in Matrix4x4 place, Material material) => new(place, Own.Color ?? material.Color)
    {
        Emission = Own.Emission ?? material.Emission, Dissolve = Own.Dissolve, Phase = Own.Phase, Cell = Own.Cell,
    };
}
