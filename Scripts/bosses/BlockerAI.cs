namespace Game;

/// <summary>A tumbling cube. It only stands there yet.</summary>
public class BlockerAI : BaseEnemyAI
{
    static readonly Material body = new(Surface.Solid) { Name = "BlockerBody" }, face = new(Surface.Solid) { Name = "BlockerFace" };

    public static Mesh SharedBodyMesh() => Shapes.Cube;
    public static Material SharedBodyMaterial() => body;

    /// <summary>The eyes.</summary>
    public static Mesh SharedEyesMesh() => Shapes.Quad;
    public static Material SharedFaceMaterial() => face;
}
