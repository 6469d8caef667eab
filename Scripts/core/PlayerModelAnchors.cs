namespace Game;

/// <summary>Places on the Guardian's visible model, from which effects start.</summary>
public static class PlayerModelAnchors
{
    const float FallbackHeight = 1.8f;

    /// <returns>false when he has no model</returns>
    public static bool TryGetBounds(SceneObject? player, out Bounds worldBounds)
    {
        Bounds? all = null;
        foreach (var renderer in player?.GetAll<SkinnedRenderer>() ?? [])
            if (renderer.Bounds is { } bounds) all = all?.With(bounds) ?? bounds;
        worldBounds = all ?? default;
        return all != null;
    }

    public static float Height(SceneObject? player) =>
        player == null ? 0 : TryGetBounds(player, out var bounds) ? bounds.Size.Y : FallbackHeight;

    public static Vector3 HalfHeight(SceneObject? player) => At(player, part: 0.5f);
    public static Vector3 QuarterFromTop(SceneObject? player) => At(player, part: 0.75f);
    public static Vector3 Front(SceneObject? player, float frontDistance) =>
        player == null ? default : QuarterFromTop(player) + player.Forward * frontDistance;

    static Vector3 At(SceneObject? player, float part)
    {
        if (player == null) return default;
        var (bottom, height) = TryGetBounds(player, out var bounds) ? (bounds.Min.Y, bounds.Size.Y) : (player.Position.Y, FallbackHeight);
        return player.Position with { Y = bottom + height * part };
    }
}
