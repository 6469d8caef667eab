namespace Engine;

/// <summary>
/// Measures how loud people hear a sound, in LUFS: after filters that hear like an ear (ITU-R BS.1770), as a needle shows it
/// that takes an eighth of a second to rise.
/// </summary>
static class LoudnessMeter
{
    const float INERTIA = 0.125f * AudioClip.RATE;

    /// <summary>At its loudest moment, from two loudspeakers.</summary>
    /// <param name="samples">of one channel</param>
    public static float Measure(ReadOnlySpan<float> samples)
    {
        var head = new Filter(1.530841f, -2.650980f, 1.169079f, -1.663655f, 0.712595f);
        var lows = new Filter(1, -2, 1, -1.989170f, 0.989199f);
        float power = 0, most = 0;
        foreach (float sample in samples)
        {
            float heard = lows.Pass(head.Pass(sample));
            power += (heard * heard - power) / INERTIA;
            most = MathF.Max(most, power);
        }
        return -0.691f + 10 * MathF.Log10(2 * most);
    }

    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double before, beforeThat;

        public float Pass(float sample)
        {
            double output = b0 * sample + before;
            before = b1 * sample - a1 * output + beforeThat;
            beforeThat = b2 * sample - a2 * output;
            return (float)output;
        }
    }
}
