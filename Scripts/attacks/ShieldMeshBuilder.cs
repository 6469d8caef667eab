namespace Game;

/// <summary>Makes a solid slab of the shape that a flat picture shows: its front, its back and the rim between them.</summary>
public static class ShieldMeshBuilder
{
    const float STEP = 0.75f;       // texels
    const int OPAQUE = 40;

    /// <summary>One unit high, its middle at 0, its front towards +z. Each side's texture places are those of the picture.</summary>
    public sealed record Slab(Mesh Front, Mesh Back, Mesh Rim);

    /// <param name="thickness">for a height of 1</param>
    /// <param name="rays">that look for the outline from the middle; notches and holes are filled</param>
    /// <returns>null when the picture shows nothing</returns>
    public static Slab? Build(Texture picture, float thickness, int rays)
    {
        var outline = TraceOutline(picture, rays);
        return outline.Count > 2 ? Extrude(outline, new(picture.Width, picture.Height), thickness / 2) : null;
    }

    /// <summary>The farthest opaque texel on each ray, all around against the clock.</summary>
    public static List<Vector2> TraceOutline(Texture picture, int rays)
    {
        var middle = Vector2.Zero;
        int opaque = 0;
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                if (IsOpaque(picture, x, y)) (middle, opaque) = (middle + new Vector2(x, y), opaque + 1);
        List<Vector2> outline = [];
        if (opaque == 0) return outline;
        middle /= opaque;
        float longest = new Vector2(picture.Width, picture.Height).Length();
        for (int ray = 0; ray < rays; ray++)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / rays);
            Vector2? farthest = null;
            for (float away = 0; away <= longest; away += STEP)
            {
                int x = Maths.Round(middle.X + cos * away), y = Maths.Round(middle.Y + sin * away);
                if (x < 0 || y < 0 || x >= picture.Width || y >= picture.Height) break;
                if (IsOpaque(picture, x, y)) farthest = new(x, y);
            }
            if (farthest is { } point) outline.Add(point);
        }
        return outline;
    }

    static bool IsOpaque(Texture picture, int x, int y) => picture.Bytes[(y * picture.Width + x) * 4 + 3] >= OPAQUE;

    static Slab Extrude(List<Vector2> outline, Vector2 size, float half)
    {
        Vector2 min = outline[0], max = min;
        foreach (var point in outline) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        var middle = (min + max) / 2;
        float height = MathF.Max(max.Y - min.Y, 1);
        MeshBuilder front = new(), back = new(), rim = new();
        Add(front, middle, half);
        Add(back, middle, -half);
        foreach (var point in outline)
        {
            Add(front, point, half);
            Add(back, point, -half);
            Add(rim, point, half);
            Add(rim, point, -half);
        }
        for (int i = 0; i < outline.Count; i++)
        {
            int next = (i + 1) % outline.Count;
            front.Triangle(0, 1 + i, 1 + next);
            back.Triangle(0, 1 + next, 1 + i);
            rim.Quad(i * 2, i * 2 + 1, next * 2 + 1, next * 2);
        }
        return new(front.Build(), back.Build(), rim.Build());

        void Add(MeshBuilder builder, Vector2 point, float z) => builder.Add(new((point - middle) / height, z), point / size);
    }
}
