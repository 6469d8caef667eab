namespace Game;

/// <summary>The shadow of a slime, and in it the light that its jelly lets through.</summary>
sealed class JellyShade(MeshRenderer jelly, Mesh form) : Renderer
{
    static readonly Material shade = new(Surface.Solid) { OnlyShadow = true };
    static readonly Material fading = new(Surface.Solid) { OnlyShadow = true };         // apart, as holes cost more
    static readonly Material gleam = new(Surface.Glow) { Blend = Blend.Add, Texture = Soft.Disc, CastsShadow = false };
    static readonly Vector3 awayFromSun = -Daylight.Low.ToSun with { Y = 0 };

    protected override void Draw(Frame frame)
    {
        var place = Object.Matrix;
        frame.Put(form, jelly.Own.Dissolve > 0 ? fading : shade, new(place) { Shapes = jelly.Shapes, Dissolve = jelly.Own.Dissolve });
        float size = Object.Scale.X;
        var flat = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateScale(size * 0.84f);
        flat.Translation = (place.Translation + awayFromSun * size * 0.62f) with { Y = 0.04f };
        frame.Put(Shapes.Quad, gleam, new(flat, (jelly.Own.Color ?? jelly.Material.Color) with { A = 0.5f * (1 - jelly.Own.Dissolve) }));
    }
}
