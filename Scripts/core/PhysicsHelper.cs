namespace Game;

/// <summary>Who is struck: each query fills the one shared buffer, so read it before the next one.</summary>
public static class PhysicsHelper
{
    public static readonly Collider[] HitBuffer = new Collider[64];

    /// <returns>how many were found; more than the buffer holds are left out</returns>
    public static int OverlapSphere(Vector3 position, float radius, int layerMask = Layers.All) =>
        Physics.Overlap(new(position, Quaternion.Identity, default, radius), HitBuffer, layerMask);

    /// <returns>how many were found; more than the buffer holds are left out</returns>
    public static int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion orientation, int layerMask = Layers.All) =>
        Physics.Overlap(new(center, orientation, halfExtents, 0), HitBuffer, layerMask);
}
