namespace Engine;

/// <summary>One sound on its way to the loudspeakers. It belongs to the mixer, which uses it again and again.</summary>
sealed class Voice
{
    AudioClip clip = null!;
    VorbisStream? stream;
    float[] samples = [];       // all of the clip, or the part of the stream that plays now
    double at, left;            // in frames: from the start of these samples, and to the end of the clip
    float level;                // the volume, without jumps

    /// <summary>Whose sound it is; null when it is free.</summary>
    public AudioSource? Source { get; private set; }
    public int Priority => Source?.Priority ?? int.MaxValue;

    /// <summary>In frames from the start of the clip.</summary>
    public int At => (int)(clip.Frames - left);

    public void Begin(AudioSource source, AudioClip newClip, int from)
    {
        (Source, clip, level) = (source, newClip, source.Volume);
        (at, left) = (clip.Vorbis == null ? from : 0, clip.Frames - from);
        samples = clip.Samples;
        stream = clip.Vorbis == null ? null : new(clip.Vorbis, clip.Frames, from);
    }

    public void End() => (Source, stream) = (null, null);

    /// <summary>Adds its sound. The volume glides to where it is wanted, so that nothing clicks.</summary>
    public void Mix(Span<Vector2> frames)
    {
        if (Source is not { } source) return;
        bool isLeft = source.Voice != this;
        float wanted = isLeft || source.IsPaused ? 0 : source.Volume, step = (wanted - level) / frames.Length;
        if (level == 0 && source.IsPaused && !isLeft) return;
        foreach (ref var frame in frames)
        {
            if (!HasSamples()) break;
            level += step;
            frame += Sample() * (level * clip.Gain);
            at += source.Pitch;
            Pass(source.Pitch);
            if (Source == null) return;
        }
        level = wanted;
        if (isLeft) End();
    }

    /// <summary>Takes its time without a sound.</summary>
    public void Skip(float frames)
    {
        if (Source is not { } source) return;
        if (source.Voice != this) End();
        else if (!source.IsPaused) Pass(frames * source.Pitch);
    }

    void Pass(double frames)
    {
        left -= frames;
        if (left > 0) return;
        if (Source!.Loops) left = clip.Frames + left % clip.Frames;
        else End();
    }

    /// <summary>Whether there is something to play now; a stream may need a moment.</summary>
    bool HasSamples()
    {
        int length = clip.IsStereo ? samples.Length / 2 : samples.Length;
        if (at < length) return true;
        if (stream?.TryTake(ref samples) == false) return false;
        at -= length;
        return true;
    }

    /// <summary>Between two frames, a smooth curve through the four around.</summary>
    Vector2 Sample()
    {
        int i = (int)at;
        float part = (float)(at - i);
        if (part == 0) return Frame(i);
        Vector2 a = Frame(i - 1), b = Frame(i), c = Frame(i + 1), d = Frame(i + 2);
        return b + part / 2 * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
    }

    Vector2 Frame(int index) => clip.IsStereo
        ? new(samples[Math.Clamp(2 * index, 0, samples.Length - 2)], samples[Math.Clamp(2 * index + 1, 1, samples.Length - 1)])
        : new(samples[Math.Clamp(index, 0, samples.Length - 1)]);
}
