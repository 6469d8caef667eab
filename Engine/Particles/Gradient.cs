namespace Engine;

/// <summary>Colours along a way from 0 to 1.</summary>
public sealed class Gradient(params (float At, Color Color)[] keys)
{
    public Color At(float part)
    {
        int next = 0;
        while (next < keys.Length && keys[next].At <= part) next++;
        if (next == 0) return keys[0].Color;
        if (next == keys.Length) return keys[^1].Color;
        var (from, to) = (keys[next - 1], keys[next]);
        return Color.Lerp(from.Color, to.Color, (part - from.At) / (to.At - from.At));
    }
}
