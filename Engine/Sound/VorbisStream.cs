using NVorbis;

namespace Engine;

/// <summary>
/// Music, played over and over. As soon as somebody listens, another thread decodes all of it within half a second: to decode
/// it as it plays would make more garbage than the whole game.
/// </summary>
sealed class VorbisStream(byte[] file, int frames, int from) : IThreadPoolWorkItem
{
    const int PART = 32768;         // samples

    short[]? samples;
    volatile int decoded;
    int given = 2 * from;

    /// <summary>Gives what comes next for what was played, if it is decoded by now.</summary>
    public bool TryTake(ref float[] played)
    {
        if (samples == null)
        {
            samples = new short[2 * frames];
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }
        int count = Math.Min(PART, samples.Length - given);
        if (decoded < given + count) return false;
        if (played.Length != count) played = new float[count];
        for (int i = 0; i < count; i++) played[i] = samples[given + i] / 32768f;
        given = (given + count) % samples.Length;
        return true;
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file));
            var part = new float[PART];
            for (int read; (read = reader.ReadSamples(part, 0, Math.Min(PART, samples!.Length - decoded))) > 0; decoded += read)
                for (int i = 0; i < read; i++) samples[decoded + i] = (short)(part[i] * 32767);
            if (decoded == 0) throw new InvalidDataException("it is empty");
            decoded = samples.Length;           // what a damaged file lacks is silent
        }
        catch (Exception error)             // on this thread it would end the game
        {
            Log.Error($"Music cannot be decoded: {error}");
        }
    }
}
