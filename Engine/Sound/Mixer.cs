namespace Engine;

/// <summary>Brings all that sounds together. The sound device asks it for the next moment, on a thread of its own.</summary>
public static class Mixer
{
    const int VOICES = 32;
    const int STEP = 512;                                       // frames in which volumes glide
    const float LOUDEST = 0.95f;
    const float RECOVERY = 1 / (0.15f * AudioClip.RATE);        // per frame

    static readonly Lock gate = new();
    static readonly Voice[] voices = [.. Enumerable.Range(0, VOICES).Select(_ => new Voice())];
    static float gain = 1;

    /// <summary>Without loudspeakers, sounds only take their time.</summary>
    public static bool IsHeard { get; set; }

    /// <param name="frames">left and right, from −1 to 1</param>
    public static void Mix(Span<Vector2> frames)
    {
        frames.Clear();
        for (int start = 0; start < frames.Length; start += STEP)
        {
            var part = frames[start..Math.Min(start + STEP, frames.Length)];
            lock (gate)
                foreach (var voice in voices) voice.Mix(part);
            Limit(part);
        }
    }

    /// <summary>However many hits come together, they don't distort: a peak turns the whole down, and it recovers softly.</summary>
    static void Limit(Span<Vector2> frames)
    {
        foreach (ref var frame in frames)
        {
            float peak = MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y));
            gain = MathF.Min(gain + (1 - gain) * RECOVERY, LOUDEST / peak);
            frame *= gain;
        }
    }

    /// <summary>If all voices are taken, the least important one makes room.</summary>
    internal static void Play(AudioSource source, AudioClip clip, int from)
    {
        lock (gate)
        {
            var voice = voices[0];
            foreach (var other in voices)
                if (other.Priority > voice.Priority) voice = other;
            if (voice.Priority < source.Priority) return;
            voice.Begin(source, clip, from);
            source.Voice = voice;
        }
    }

    internal static void Update(float seconds)
    {
        if (IsHeard) return;
        lock (gate)
            foreach (var voice in voices) voice.Skip(seconds * AudioClip.RATE);
    }

    internal static void Reset()
    {
        IsHeard = false;
        lock (gate)
            foreach (var voice in voices) voice.End();
    }
}
