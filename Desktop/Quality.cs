namespace Desktop;

/// <summary>How finely the scene is drawn. The interface over it always is as fine as the screen.</summary>
/// <param name="Samples">of each pixel; several make smooth edges</param>
/// <param name="Size">as a part of that of the screen</param>
public readonly record struct Quality(int Samples, float Size)
{
    /// <summary>From the finest to the fastest.</summary>
    public static readonly Quality[] Steps = [new(4, 1), new(1, 1), new(1, 0.8f), new(1, 0.6f)];

    public static Quality Finest => Steps[0];
}
