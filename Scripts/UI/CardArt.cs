namespace Game;

/// <summary>The picture on an attack's card: the shipped one, else a white sign drawn from a few simple shapes.</summary>
public static class CardArt
{
    const int GlyphSize = 96, SAMPLES = 3;      // texels; samples in each, along both axes

    static readonly Dictionary<AttackType, Art> all = [];

    /// <param name="tintable">a sign that wants the attack's colour; a shipped picture has its own</param>
    public readonly record struct Art(Sprite sprite, bool tintable);

    public static Art GetAttackArt(AttackType type)
    {
        if (!all.TryGetValue(type, out var art))
            all[type] = art = Resources.Load<Sprite>($"Icons/Attacks/{type}") is { } picture
                ? new(picture, tintable: false) : new(DrawGlyph(type), tintable: true);
        return art;
    }

    public static Sprite DrawGlyph(AttackType type)
    {
        return new($"CardArt.Glyph.{type}", Texture.Paint(GlyphSize, GlyphSize, (column, row) => new(1, 1, 1, Coverage(column, row))));

        float Coverage(int column, int row)
        {
            int covered = 0;
            for (int i = 0; i < SAMPLES * SAMPLES; i++)
                if (IsCovered(type, (new Vector2(column, row) + new Vector2(i % SAMPLES + 0.5f, i / SAMPLES + 0.5f) / SAMPLES) / GlyphSize)) covered++;
            return covered / (float)(SAMPLES * SAMPLES);
        }
    }

    static bool IsCovered(AttackType type, Vector2 at)
    {
        return type switch
        {
            AttackType.Punch        => Disc(0.5, 0.46, 0.26) || Disc(0.34, 0.7, 0.07) || Disc(0.45, 0.72, 0.07)
                                       || Disc(0.56, 0.72, 0.07) || Disc(0.67, 0.7, 0.07),
            AttackType.Fire         => (Disc(0.5, 0.4, 0.225) || Tri(0.3, 0.47, 0.7, 0.47, 0.57, 0.9)) && !Tri(0.42, 0.1, 0.58, 0.1, 0.5, 0.43),
            AttackType.Water        => Disc(0.5, 0.4, 0.24) || Tri(0.31, 0.5, 0.69, 0.5, 0.5, 0.87),
            AttackType.Earth        => Tri(0.12, 0.3, 0.52, 0.3, 0.32, 0.72) || Tri(0.44, 0.3, 0.88, 0.3, 0.66, 0.76),
            AttackType.Wind         => Bar(0.2, 0.62, 0.74, 0.62, 0.045) || Bar(0.2, 0.5, 0.66, 0.5, 0.045) || Bar(0.2, 0.38, 0.6, 0.38, 0.045)
                                       || at.X > 0.7f && Ring(0.74, 0.5, 0.1, 0.045),
            AttackType.Lightning    => Bar(0.58, 0.86, 0.4, 0.56, 0.06) || Bar(0.4, 0.56, 0.6, 0.5, 0.06) || Bar(0.6, 0.5, 0.42, 0.14, 0.06),
            AttackType.Light        => Disc(0.5, 0.5, 0.17) || Rays(),
            AttackType.Shadow       => Disc(0.48, 0.5, 0.27) && !Disc(0.62, 0.45, 0.245),
            AttackType.Healing      => Bar(0.5, 0.23, 0.5, 0.77, 0.085) || Bar(0.27, 0.5, 0.73, 0.5, 0.085),
            AttackType.Gravity      => Ring(0.5, 0.5, 0.3, 0.04) || Ring(0.5, 0.5, 0.19, 0.04) || Disc(0.5, 0.5, 0.055),
            AttackType.Boomerang    => Bar(0.28, 0.68, 0.55, 0.38, 0.075) || Bar(0.55, 0.38, 0.72, 0.66, 0.075),
            AttackType.SwordShield  => Bar(0.5, 0.18, 0.5, 0.74, 0.045) || Tri(0.455, 0.74, 0.545, 0.74, 0.5, 0.82)
                                       || Bar(0.34, 0.3, 0.66, 0.3, 0.04) || Disc(0.5, 0.2, 0.045),
            AttackType.Lance        => Bar(0.5, 0.16, 0.5, 0.78, 0.035) || Tri(0.42, 0.7, 0.58, 0.7, 0.5, 0.86),
            AttackType.TwoHandedAxe => Bar(0.55, 0.15, 0.55, 0.85, 0.04) || Tri(0.55, 0.4, 0.55, 0.8, 0.15, 0.62) || Tri(0.55, 0.4, 0.2, 0.5, 0.3, 0.74),
            AttackType.Hammer       => Bar(0.5, 0.14, 0.5, 0.7, 0.045) || Bar(0.31, 0.74, 0.69, 0.74, 0.115),
            AttackType.BowArrow     => at.X < 0.46f && Ring(0.4, 0.5, 0.3, 0.045) || Bar(0.28, 0.5, 0.8, 0.5, 0.03) || Tri(0.74, 0.42, 0.74, 0.58, 0.9, 0.5),
            _                       => Disc(0.5, 0.5, 0.24),
        };

        float From(double x, double y) => Vector2.Distance(at, new((float)x, (float)y));
        bool Disc(double x, double y, double radius) => From(x, y) <= radius;
        bool Ring(double x, double y, double radius, double width) => Math.Abs(From(x, y) - radius) <= width;

        bool Bar(double fromX, double fromY, double toX, double toY, double width)
        {
            Vector2 start = new((float)fromX, (float)fromY), way = new((float)(toX - fromX), (float)(toY - fromY));
            var nearest = start + way * Math.Clamp(Vector2.Dot(at - start, way) / way.LengthSquared(), 0, 1);
            return Vector2.Distance(at, nearest) <= width;
        }

        bool Tri(double aX, double aY, double bX, double bY, double cX, double cY)
        {
            bool isLeft = Side(aX, aY, bX, bY);
            return isLeft == Side(bX, bY, cX, cY) && isLeft == Side(cX, cY, aX, aY);
        }

        bool Side(double fromX, double fromY, double toX, double toY) => (at.Y - fromY) * (toX - fromX) - (at.X - fromX) * (toY - fromY) >= 0;

        bool Rays()
        {
            for (int i = 0; i < 8; i++)
            {
                var (sin, cos) = Math.SinCos(i * Math.PI / 4);
                if (Bar(0.5 + 0.24 * cos, 0.5 + 0.24 * sin, 0.5 + 0.36 * cos, 0.5 + 0.36 * sin, 0.03)) return true;
            }
            return false;
        }
    }
}
