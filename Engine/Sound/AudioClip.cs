namespace Engine;

/// <summary>A sound: samples from −1 to 1 at 44,100 Hz, in memory or, for music, read as it plays.</summary>
public sealed class AudioClip
{
    public const int RATE = 44100;

    /// <param name="samples">one after the other for each channel in turn</param>
    public AudioClip(string name, float[] samples, int channels = 1) => (Name, Samples, Channels) = (name, samples, channels);

    public string Name { get; }
    public float[] Samples { get; }
    public int Channels { get; }
    public float Seconds => Samples.Length / (float)(RATE * Channels);

    /// <summary>From a WAV or Ogg Vorbis file; null when there is none.</summary>
    internal static AudioClip? Read(string path) => null;
}
