namespace Game;

/// <summary>The tree's trunk, roots and branches. Tinted bark brown they show their own colours, as they do without a tint.</summary>
sealed class TreeWood(Lazy<Mesh[]> meshes) : Renderer
{
    static readonly Material material = new(Surface.Solid) { OpensWithin = 15, CastsShadow = false };
    static readonly Color brown = new(0.45, 0.28, 0.15);

    protected override void Draw(Frame frame)
    {
        var tint = Own.Color is { } color ? new(color.R / brown.R, color.G / brown.G, color.B / brown.B) : Color.White;
        var instance = Differing(Object.Matrix, material) with { Color = tint };
        foreach (var mesh in meshes.Value) frame.Put(mesh, material, instance);
    }
}
