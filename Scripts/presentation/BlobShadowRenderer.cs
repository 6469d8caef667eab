namespace Game;

/// <summary>The shade at the feet of all that lives. None is drawn yet.</summary>
public sealed class BlobShadowRenderer : Service<BlobShadowRenderer>
{
    public static void Register(SceneObject? owner, float radius) { }
}
