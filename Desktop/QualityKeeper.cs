namespace Desktop;

/// <summary>
/// Lets the quality follow the frame time. What stays late for a second costs a step; a long calm brings it back. Where that
/// was too much, the next calm must last twice as long, so the picture does not change to and fro.
/// </summary>
public sealed class QualityKeeper
{
    const double LATE = 1.25;               // of the time that a frame has
    const double PATIENCE = 1, UNREST = 0.3, CALM = 10, LONGEST_CALM = 320, HITCH = 0.1;            // seconds

    int step;
    double late, calm, needed = CALM, tried = CALM;         // the last: since a finer step

    public Quality Now => Quality.Steps[step];

    /// <param name="passed">seconds since the last frame</param>
    /// <param name="wanted">seconds that it should take</param>
    public void Tell(double passed, double wanted)
    {
        passed = Math.Min(passed, HITCH);           // one long frame is no slow machine
        late = Math.Max(0, late + (passed > wanted * LATE ? passed : -passed));
        calm = late > UNREST ? 0 : calm + passed;
        tried += passed;
        if (late > PATIENCE && step < Quality.Steps.Length - 1)
        {
            step++;
            needed = tried < CALM ? Math.Min(needed * 2, LONGEST_CALM) : CALM;
            late = calm = 0;
        }
        else if (calm > needed && step > 0)
        {
            step--;
            calm = tried = 0;
        }
    }
}
