namespace Game;

/// <summary>
/// One burst of crisp shapes with a bright core; what most effects are put together from. They wear away in the second half
/// of their life. All of them are drawn at once.
/// </summary>
public sealed class Sparks : ParticleSystem
{
    static readonly Material material = new(Surface.Spark)
    {
        Name = "Sparks", Texture = SparkSheet.Texture, Columns = SparkSheet.COLUMNS, Rows = SparkSheet.ROWS,
        Blend = Blend.Alpha, TwoSided = true, CastsShadow = false,
    };

    /// <param name="seconds">how long each lives</param>
    /// <param name="size">metres</param>
    /// <param name="core">light that is added inside; else white</param>
    /// <param name="kinds">how many shapes from the given one on are used by turns</param>
    public Sparks(Spark shape, int count, Spread seconds, Spread size, Tint color, Color? core = null, int kinds = 1) : base(material)
    {
        (Cells, Bursts) = (((int)shape, kinds), [(0, count)]);
        (Lifetime, StartSize, StartColor) = (seconds, size, color);
        (StartSpeed, WearOverLife, Nearer) = (0, static part => MathF.Max(0, part * 2 - 1), 0.5f);
        Own.Emission = core ?? Color.White;
    }

    /// <summary>They fly apart evenly, as the viewer sees it, from a circle of this radius.</summary>
    public float Splay
    {
        init => (Form, FacesViewer) = (new(EmitterForm.Circle, value, 0, IsEven: true), true);
    }

    /// <summary>Leaps out a little too far and settles.</summary>
    public static float Pop(float part) => part < 0.3f ? 0.5f + 0.65f * MathF.Sin(part / 0.3f * MathF.PI / 2) : 1.15f - 0.15f * MathF.Min(1, (part - 0.3f) * 4);

    /// <summary>Reaches its full size early and holds it.</summary>
    public static float Burst(float part) => Maths.EaseOut(0.3f + part * 5);

    /// <summary>Fast at first, and up to the end.</summary>
    public static float Grow(float part) => 0.2f + 0.8f * Maths.EaseOut(part);

    public static float Twinkle(float part) => MathF.Sin(part * MathF.PI);
}
