namespace Game;

/// <summary>Takes loot from afar: all that lies around a point.</summary>
public static class Fetching
{
    static readonly Collider[] found = new Collider[16];

    /// <returns>how much lies there; potions don't count, nor what nobody wants</returns>
    public static int Count(Vector3 point, float radius) => Visit(point, radius, takes: false);

    /// <returns>how much was taken</returns>
    public static int Take(Vector3 point, float radius) => Visit(point, radius, takes: true);

    static int Visit(Vector3 point, float radius, bool takes)
    {
        int loot = 0;
        foreach (var collider in found.AsSpan(0, Physics.Overlap(new(point, Quaternion.Identity, default, radius), found, Layers.Named("Pickups"))))
        {
            if (collider.GetInParents<IFetchable>() is not { IsWanted: true } pickup) continue;
            loot++;
            if (takes) pickup.CollectByTap();
        }
        return loot;
    }
}
