namespace Game;

/// <summary>Sprout babbles. Each vowel has its own note, so each word has its melody.</summary>
static class SproutVoice
{
    const string VOWELS = "uoaeiy";
    const float VOLUME = 0.16f;

    /// <summary>Of a scale without wrong notes.</summary>
    static readonly float[] notes = [5 / 6f, 1, 9 / 8f, 5 / 4f, 3 / 2f, 5 / 3f];

    /// <summary>Says the letters of a line from one to before another.</summary>
    public static void Say(string line, int from, int to)
    {
        for (int i = from; i < Math.Min(to, line.Length); i++)
            if (NoteOf(line[i]) is >= 0 and var note && (i == 0 || NoteOf(line[i - 1]) < 0)) SFXManager.Instance?.PlayPitched(SFXType.Babble, VOLUME, notes[note]);
    }

    static int NoteOf(char letter) => VOWELS.IndexOf(char.ToLowerInvariant(letter));
}
