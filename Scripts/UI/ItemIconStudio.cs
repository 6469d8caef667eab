namespace Game;

/// <summary>
/// The icons of all shop items and quest samples: small models, photographed when the first icon is asked for. Without a
/// graphics card there are none, and whoever asks shows a plain tile.
/// </summary>
public static class ItemIconStudio
{
    const int SIZE = 220, BORDER = 4;                           // pixels
    const float FIELD_OF_VIEW = 28, MARGIN = 1.2f;

    static readonly Vector3 STAGE = new(4000, -1500, 0);        // far from all that could get into the picture
    static readonly Color ink = Color.Hex(0x2B1A2E);
    static readonly Daylight light = new(Vector3.Normalize(new(-0.45f, 0.62f, -0.65f)),
        Sun: new(1.1, 1.02, 0.9), Sky: new(0.62, 0.70, 0.86), Ground: new(0.52, 0.47, 0.44));

    static readonly Dictionary<string, Sprite> icons = [];
    static bool baked;

    public static Sprite? GetShop(ShopItemType type) => Get($"s_{type}");
    public static Sprite? GetQuest(QuestSampleType type) => Get($"q_{type}");

    static Sprite? Get(string key)
    {
        EnsureBaked();
        return icons.GetValueOrDefault(key);
    }

    public static void EnsureBaked()
    {
        if (baked || Camera.Film == null) return;
        baked = true;
        var camera = new Camera
        {
            FieldOfView = FIELD_OF_VIEW, Near = 0.05f, Far = 12, Sees = Layers.Preview,
            Daylight = light, ShadowCenter = STAGE, ShadowSize = new(4),
        };
        var studio = World.Add(new SceneObject("ItemIconStudio", new SceneObject("IconStudioCam", camera)) { Position = STAGE });
        try
        {
            foreach (var type in Enum.GetValues<ShopItemType>()) Bake("shop", $"{type}", ItemModel.Make(type), studio, camera);
            foreach (var type in Enum.GetValues<QuestSampleType>()) Bake("quest", $"{type}", ItemModel.Make(type), studio, camera);
        }
        catch (Exception error) { Log.Error($"[ItemIconStudio] bake failed: {error.Message}"); }
        finally { studio.DestroyNow(); }
    }

    static void Bake(string kind, string name, SceneObject? model, SceneObject studio, Camera camera)
    {
        if (model == null) return;
        model.LocalRotation = Maths.Euler(-8, 26, 0);
        studio.Add(model);
        var bounds = model.GetAll<Renderer>().Select(part => part.Bounds!.Value).Aggregate((all, part) => all.With(part));
        float distance = MathF.Max(bounds.Size.X, bounds.Size.Y) / 2 / MathF.Tan(float.DegreesToRadians(FIELD_OF_VIEW / 2)) * MARGIN;
        camera.Position = bounds.Center - Vector3.UnitZ * distance;
        var picture = camera.Photograph(SIZE, SIZE);
        model.DestroyNow();
        if (IsBlank(picture))
        {
            Log.Warning($"[ItemIconStudio] {kind} icon came back blank, using tile fallback: {name}");
            return;
        }
        DrawBorder(picture);
        string key = $"{kind[0]}_{name}";
        icons[key] = new(key, picture);
    }

    static bool IsBlank(Texture picture)
    {
        for (int i = 3; i < picture.Bytes.Length; i += 4)
            if (picture.Bytes[i] > 8) return false;
        return true;
    }

    /// <summary>In ink around the silhouette, as on all icons.</summary>
    static void DrawBorder(Texture picture)
    {
        var inside = new byte[SIZE * SIZE];
        for (int i = 0; i < inside.Length; i++) inside[i] = (byte)Math.Max(0, picture.Bytes[i * 4 + 3] * 2 - 255);        // without the glow around it
        var grown = new byte[SIZE * SIZE];
        for (int up = -BORDER; up <= BORDER; up++)
            for (int aside = -BORDER; aside <= BORDER; aside++)
            {
                int weight = (int)(Math.Clamp(BORDER + 0.5f - new Vector2(aside, up).Length(), 0, 1) * 256);
                for (int i = BORDER * (SIZE + 1); i < inside.Length - BORDER * (SIZE + 1); i++)
                    grown[i] = Math.Max(grown[i], (byte)(inside[i + up * SIZE + aside] * weight >> 8));
            }
        for (int i = 0; i < inside.Length; i++)
        {
            var (x, y) = (i % SIZE, i / SIZE);
            var color = picture[x, y];
            float behind = grown[i] / 255f * (1 - color.A), alpha = color.A + behind;
            if (behind > 0) picture[x, y] = Color.Lerp(color, ink, behind / alpha) with { A = alpha };
        }
    }
}
