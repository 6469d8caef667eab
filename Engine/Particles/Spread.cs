namespace Engine;

/// <summary>A number that is drawn anew for each particle; a plain number is always the same.</summary>
public readonly record struct Spread(float Min, float Max)
{
    public float Draw() => Min == Max ? Min : Random.Range(Min, Max);

    public static implicit operator Spread(float value) => new(value, value);
    public static implicit operator Spread((float Min, float Max) range) => new(range.Min, range.Max);
}
