namespace Game;

/// <summary>Cuts time into equal steps: what an attack decides in them comes out the same, however many pictures there are.</summary>
public struct Sixtieths
{
    public const float SECONDS = 1 / 60f;
    const float ROUNDING = 0.0001f;         // seconds that the sum of many frames may lack

    /// <summary>Seconds since the last step.</summary>
    public float Since { get; private set; }

    /// <returns>how many steps are due</returns>
    public int Pass(float seconds)
    {
        int due = (int)((Since + seconds + ROUNDING) / SECONDS);
        Since = MathF.Max(0, Since + seconds - due * SECONDS);
        return due;
    }
}
