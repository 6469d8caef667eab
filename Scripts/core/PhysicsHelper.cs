namespace Game;

/// <summary>Finds what is struck. Each query fills the one shared buffer, so read it before the next one.</summary>
public static class PhysicsHelper
{
    public static readonly Collider[] HitBuffer = new Collider[64];

    /// <summary>Where blows look: loot on the ground would fill the buffer after a big wave.</summary>
    public static int WhatCanBeStruck => Layers.All & ~Layers.Named("Pickups");

    /// <returns>how many were found; more than the buffer holds are left out</returns>
    public static int OverlapSphere(Vector3 position, float radius, int? layerMask = null) =>
        Physics.Overlap(new(position, Quaternion.Identity, default, radius), HitBuffer, layerMask ?? WhatCanBeStruck);

    /// <returns>how many were found; more than the buffer holds are left out</returns>
    public static int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion orientation, int? layerMask = null) =>
        Physics.Overlap(new(center, orientation, halfExtents, 0), HitBuffer, layerMask ?? WhatCanBeStruck);

    /// <summary>From something round in the air down to the ground, so that it also strikes the small ones below it.</summary>
    public static int OverlapDownwards(Vector3 position, float radius)
    {
        float half = MathF.Max(position.Y / 2, 0.001f);
        return Physics.Overlap(new(position with { Y = half }, Quaternion.Identity, new(0, half, 0), radius), HitBuffer, WhatCanBeStruck);
    }
}
