using NVorbis;

namespace Engine;

/// <summary>Decodes music on another thread, over and over, always a third of a second ahead of who plays it.</summary>
sealed class VorbisStream : IThreadPoolWorkItem
{
    const int SAMPLES = 32768;

    readonly byte[] file;
    VorbisReader? reader;
    float[] next = new float[SAMPLES], spare = new float[SAMPLES];
    volatile bool isNextReady;

    public VorbisStream(byte[] file)
    {
        this.file = file;
        DecodeNext();
    }

    /// <summary>Gives what comes next for what was played, if it is decoded by now.</summary>
    public bool TryTake(ref float[] played)
    {
        if (!isNextReady) return false;
        (played, next, spare) = (next, spare, played.Length == SAMPLES ? played : new float[SAMPLES]);
        DecodeNext();
        return true;
    }

    void DecodeNext()
    {
        isNextReady = false;
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            reader ??= new(new MemoryStream(file));
            for (int done = 0; done < SAMPLES;)
            {
                int read = reader.ReadSamples(next, done, SAMPLES - done);
                if (read == 0 && done == 0 && reader.SamplePosition == 0) throw new InvalidDataException("it is empty");
                if (read == 0) reader.SeekTo(0);
                done += read;
            }
            isNextReady = true;
        }
        catch (Exception error)             // on this thread it would end the game
        {
            Log.Error($"Music cannot be decoded: {error}");
        }
    }
}
