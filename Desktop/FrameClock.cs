namespace Desktop;

/// <summary>
/// Says how long a frame lasts. The display shows pictures at even intervals, though the program wakes now early, now late;
/// so what comes close to whole intervals counts as whole, and motion stays even.
/// </summary>
public sealed class FrameClock
{
    const double CLOSE = 0.25;          // of an interval

    double ahead;                       // how much more was told than has passed

    /// <param name="passed">seconds since the last frame, as measured</param>
    /// <param name="interval">seconds between two pictures of the display</param>
    public float Tell(double passed, double interval)
    {
        double due = passed - ahead, whole = Math.Max(1, Math.Round(due / interval)) * interval;
        bool isClose = Math.Abs(whole - due) < CLOSE * interval;
        ahead = isClose ? whole - due : 0;
        return (float)(isClose ? whole : passed);
    }
}
