using static Game.PunchKitMode;

namespace Game;

/// <summary>The fists that the game has, and those that the player wears.</summary>
public static class PunchKitRegistry
{
    const string GAUNTLET = "VFX/PunchKits/AnimeGauntletBlackAndGold/", GLOVE = "VFX/PunchKits/ToonGloveYellow/";

    static readonly PunchKitDef[] kits =
    [
        new("anime_gauntlet_black_and_gold", "Anime Gauntlet Black and Gold", SingleRotating, GAUNTLET + "Gauntlet"),
        new("toon_glove_yellow",             "Toon Glove Yellow",             Directional,    GLOVE + "PunchLeft", GLOVE + "PunchDown", GLOVE + "PunchUp"),
    ];

    static readonly Saved<string> worn = new("punch_kit_id", missing: "toon_glove_yellow");
    static readonly Dictionary<string, Sprite?> sprites = [];

    public static ReadOnlySpan<PunchKitDef> GetAllKits() => kits;
    public static PunchKitDef GetActiveKit() => GetKit(worn) ?? kits[0];

    public static PunchKitDef? GetKit(string id)
    {
        foreach (var kit in kits)
            if (kit.id == id) return kit;
        return null;
    }

    /// <summary>The next punch wears it.</summary>
    /// <returns>false when there is no such kit</returns>
    public static bool SetActiveKitId(string id)
    {
        if (GetKit(id) == null) return false;
        worn.Value = id;
        return true;
    }

    /// <param name="angleDeg">where the punch goes on the screen: 0 to the right, 90 up</param>
    public static SpritePick PickForAngle(PunchKitDef kit, float angleDeg)
    {
        const float STEEP = 0.7071f, UPRIGHT = 0.0001f;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angleDeg));
        if (kit.mode == SingleRotating) return new(Load(kit, kit.sidePath), cos < -UPRIGHT ? 180 : 0, cos < -UPRIGHT);
        if (sin > STEEP && Load(kit, kit.upPath) is { } up) return new(up, -90, false);
        if (sin < -STEEP && Load(kit, kit.downPath) is { } down) return new(down, 90, false);
        return new(Load(kit, kit.sidePath), cos > 0 ? 0 : 180, cos > 0);
    }

    static Sprite? Load(PunchKitDef kit, string path)
    {
        if (!sprites.TryGetValue(path, out var sprite))
            sprites[path] = sprite = Resources.Load<Texture>(path) is not { } picture ? null
                : new(path, kit.alphaKey is { } key ? KeyBrightness(picture, key.Soft, key.Hard) : picture);
        return sprite;
    }

    /// <summary>A copy whose light texels fade out, also within the shape.</summary>
    public static Texture KeyBrightness(Texture picture, byte softCut, byte hardCut) => Texture.Paint(picture.Width, picture.Height, (x, y) =>
    {
        var texel = picture[x, y];
        float darkest = MathF.Min(texel.R, MathF.Min(texel.G, texel.B)) * 255;
        return darkest <= softCut ? texel : texel with { A = 1 - Maths.Part(darkest, softCut, hardCut) };
    });
}
