namespace Engine;

/// <summary>The colour that a particle starts with: one, something between two, or any of a gradient.</summary>
public readonly record struct Tint(Color From, Color To, Gradient? Any = null)
{
    public Color Draw() => Any != null ? Any.At(Random.Value) : From == To ? From : Color.Lerp(From, To, Random.Value);

    public static implicit operator Tint(Color color) => new(color, color);
    public static implicit operator Tint((Color From, Color To) range) => new(range.From, range.To);
    public static implicit operator Tint(Gradient any) => new(default, default, any);
}
