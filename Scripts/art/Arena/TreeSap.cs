namespace Game;

/// <summary>Sap that shines in the cracks of the bark, in the colour of the light that tells how the tree is.</summary>
sealed class TreeSap(Lazy<Mesh> mesh) : Renderer
{
    static readonly Material material = new(Surface.Glow) { CastsShadow = false, TwoSided = true };
    static readonly Color young = Color.Hex(0xD8FF7A);

    Ref<PointLight> light;

    protected override void OnStart() => light = Object.Parent?.GetInChildren<PointLight>();

    protected override void Draw(Frame frame)
    {
        var color = Color.Lerp(young, light.Now?.Color ?? young, 0.6f) * 1.3f;
        frame.Put(mesh.Value, material, new(Object.Matrix, color));
    }
}
