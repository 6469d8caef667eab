namespace Game;

/// <summary>What is heard of a speech: each word sounds by its first vowel, so a line has its own melody.</summary>
static class SpeechSound
{
    const string VOWELS = "uoaeiyUOAEIY";
    const float VOLUME = 0.16f;

    /// <summary>Of a scale without wrong notes.</summary>
    static readonly float[] notes = [5 / 6f, 1, 9 / 8f, 5 / 4f, 3 / 2f, 5 / 3f];

    /// <summary>Says the letters of a line from one to before another.</summary>
    /// <param name="pitch">1 for a small voice, less for an old one</param>
    public static void Say(string line, int from, int to, float pitch)
    {
        for (int i = from; i < Math.Min(to, line.Length); i++)
            if ((i == 0 || line[i - 1] == ' ') && line.AsSpan(i).IndexOfAny(VOWELS) is >= 0 and var first)
                SFXManager.Instance?.PlayPitched(SFXType.Murmur, VOLUME, pitch * notes[VOWELS.IndexOf(line[i + first]) % notes.Length]);
    }
}
