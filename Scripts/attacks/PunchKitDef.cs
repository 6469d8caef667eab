namespace Game;

/// <summary>The look of the Guardian's fists.</summary>
/// <param name="sidePath">a picture that points to the right when it is the only one, else to the left</param>
public sealed record PunchKitDef(string id, string displayName, PunchKitMode mode, string sidePath, string upPath = "", string downPath = "")
{
    public float spriteScale { get; init; } = 1;

    /// <summary>For pictures on a light ground: brighter texels fade, from the first value (still whole) to the second (gone).</summary>
    public (byte Soft, byte Hard)? alphaKey { get; init; }
}
