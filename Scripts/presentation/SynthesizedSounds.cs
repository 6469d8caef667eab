using static Game.SFXType;

namespace Game;

/// <summary>Sounds made of waves and noise, for kinds that have no recordings.</summary>
public static class SynthesizedSounds
{
    /// <param name="t">how much of the sound has passed, from 0 to 1</param>
    /// <param name="at">how often the wave has swung</param>
    delegate float Wave(float t, float at);

    /// <returns>null for kinds that live by their recordings alone</returns>
    public static AudioClip? Make(SFXType type)
    {
        Noise hurt = new(24571), death = new(91237), crush = new(1337);
        var samples = type switch
        {
            //                 seconds, hertz from and to, bend
            LaserStart   => Sweep(0.35f, 300, 1200, 0.4f,  (t, at) => 0.5f  * Swell(t) * (0.45f * Sine(at) + 0.4f * Saw(at))),
            LaserTick    => Sweep(0.08f, 2400, 800, 1,     (t, at) => 0.6f  * Pluck(t, 0, 6) * (0.55f * Sine(at) + 0.3f * Saw(at))),
            XPPickup     => Sweep(0.1f,  700, 1150, 0.7f,  (t, at) => 0.5f  * Pluck(t, 0.05f, 5) * (0.7f * Sine(at) + 0.25f * Sine(2 * at))),
            CorePickup   => Sweep(0.12f, 400,  660, 0.6f,  (t, at) => 0.55f * Pluck(t, 0.06f, 4.5f) * (0.6f * Sine(at) + 0.3f * Triangle(at))),
            PlayerHurt   => Sweep(0.13f, 210,  110, 0.5f,  (t, at) => 0.6f  * Pluck(t, 0, 9) * (0.7f * Sine(at) + 0.4f * hurt.Fade(t, 0.22f))),
            PlayerDeath  => Sweep(0.45f, 220,   70, 0.35f, (t, at) => 0.6f  * Pluck(t, 0.02f, 4)
                                                           * (0.6f * Sine(at) + 0.4f * Sine(at / 2) + 0.35f * death.Fade(t, 0.12f))),
            Heal         => Sweep(0.22f, 520,  880, 0.6f,  (t, at) => 0.45f * Pluck(t, 0.08f, 3.5f) * (0.6f * Sine(at) + 0.3f * Sine(1.5f * at))),
            GravityCrush => Sweep(0.3f,  190,   45, 0.5f,  (t, at) => 0.85f * Pluck(t, 0, 7) * Sine(at) + 0.5f * crush.Fade(t, 0.04f, bend: 2)),
            Murmur       => Sweep(0.09f, 440,  500, 0.6f,  (t, at) => 0.5f  * Pluck(t, 0.12f, 4)
                                                           * (0.75f * Sine(at) + 0.2f * Sine(2 * at) + 0.08f * Sine(3 * at))),
            QuestAccept  => BuildArpeggio(0.5f, (294, 0.1f), (440, 0.15f)),
            QuestTurnIn  => BuildArpeggio(0.5f, (523, 0.09f), (659, 0.09f), (784, 0.18f)),
            _ => null,
        };
        return samples == null ? null : new(type.ToString(), samples);
    }

    /// <summary>A tone that glides from one pitch to another; bent below 1, it hurries at first.</summary>
    static float[] Sweep(float seconds, float from, float to, float bend, Wave wave)
    {
        var samples = new float[Maths.Round(seconds * AudioClip.RATE)];
        float at = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float t = i / (float)samples.Length;
            at += (from + (to - from) * MathF.Pow(t, bend)) / AudioClip.RATE;
            samples[i] = Math.Clamp(wave(t, at), -1, 1);
        }
        return samples;
    }

    /// <summary>Plucked notes, one after the other, each with a little of its octave.</summary>
    static float[] BuildArpeggio(float amp, params ReadOnlySpan<(float Hertz, float Seconds)> notes)
    {
        List<float> samples = [];
        foreach (var (hertz, seconds) in notes)
            samples.AddRange(Sweep(seconds, hertz, hertz, bend: 1,
                (t, at) => amp * Pluck(t, 0.04f, 5) * (0.8f * Sine(at) + 0.2f * Sine(2 * at))));
        return [.. samples];
    }

    static float Sine(float at) => MathF.Sin(MathF.Tau * at);
    static float Saw(float at) => 2 * (at - MathF.Floor(at)) - 1;
    static float Triangle(float at) => 2 * MathF.Abs(Saw(at)) - 1;

    /// <summary>Loud within the rise, then dying away.</summary>
    static float Pluck(float t, float rise, float decay) => t < rise ? t / rise : MathF.Exp(-decay * (t - rise));
    static float Swell(float t) => t < 0.12f ? t / 0.12f : t < 0.8f ? 1 : 1 - (t - 0.8f) / 0.2f;

    /// <summary>The same noise at every start.</summary>
    sealed class Noise(uint state)
    {
        /// <summary>Loudest at the start of the sound, and gone after a part of it.</summary>
        public float Fade(float t, float length, float bend = 1)
        {
            if (t >= length) return 0;
            state = state * 1103515245 + 12345;
            return MathF.Pow(1 - t / length, bend) * (int)state / 2147483648f;
        }
    }
}
