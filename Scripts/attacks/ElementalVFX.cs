namespace Game;

/// <summary>Light without substance, of which spells are made. All of a kind share one material; each has its own colour.</summary>
public static class ElementalVFX
{
    static readonly Material
        added      = Glow(Blend.Add,   isOnTop: false), blended      = Glow(Blend.Alpha, isOnTop: false),
        addedOnTop = Glow(Blend.Add,   isOnTop: true),  blendedOnTop = Glow(Blend.Alpha, isOnTop: true);

    static Material Glow(Blend blend, bool isOnTop) => new(Surface.Glow)
    {
        Name = "ElementalGlow", Blend = blend, TwoSided = true, CastsShadow = false, WritesDepth = false, TestsDepth = !isOnTop, Order = isOnTop ? 50 : 0,
    };

    /// <param name="additive">lightens what is behind it; else it covers that</param>
    /// <param name="isOnTop">nothing in the scene hides it</param>
    public static Material MakeGlowMat(bool additive, bool isOnTop = false) =>
        additive ? isOnTop ? addedOnTop : added : isOnTop ? blendedOnTop : blended;

    /// <summary>A simple form of light.</summary>
    public static SceneObject MakeGlow(string name, Mesh form, Color color, bool additive = true, bool isOnTop = false) =>
        new(name, new MeshRenderer(form, MakeGlowMat(additive, isOnTop)) { Own = { Color = color } });

    // ---- lightning ----

    /// <summary>It stands until it is released.</summary>
    /// <param name="segments">straight pieces that it is made of</param>
    public static SceneObject Lightning(Vector3 from, Vector3 to, Color color, float width, int segments)
    {
        var bolt = PoolManager.Take<LightningBolt>();
        bolt.Paint(color);
        bolt.Lay(from, to, width, segments);
        bolt.Object.Active = true;
        return bolt.Object;
    }

    /// <summary>Lays a bolt anew, so that it flickers. One that is gone stays so.</summary>
    public static void ReJitter(SceneObject? bolt, Vector3 from, Vector3 to, float width, int segments)
    {
        if (bolt is { IsDestroyed: false }) bolt.Get<LightningBolt>()!.Lay(from, to, width, segments);
    }

    public static void ReleaseBolt(SceneObject? bolt) => bolt?.Release();
}
