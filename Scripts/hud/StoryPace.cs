namespace Game;

/// <summary>
/// The time in which the results tell their story. All waiting and growing goes through here: when the player wants to go on,
/// it ends at once, with its last picture.
/// </summary>
sealed class StoryPace
{
    const float ARRIVAL = 0.25f, BETWEEN_TICKS = 0.07f;         // seconds

    float nextTick;

    public bool IsSkipping { get; set; }

    /// <param name="draw">is called with the part that has passed, and always with 1 in the end</param>
    public Wait Take(float seconds, Action<float>? draw = null) => After(Pass(seconds, draw));

    Routine Pass(float seconds, Action<float>? draw)
    {
        for (float passed = 0; passed < seconds && !IsSkipping; passed += Time.RealDelta)
        {
            draw?.Invoke(passed / seconds);
            yield return null;
        }
        draw?.Invoke(1);
    }

    /// <summary>Something new steps forward.</summary>
    public Wait Bring(Element element)
    {
        element.Active = true;
        return Take(ARRIVAL, part => (element.Alpha, element.LocalScale) = (part, new(0.92f + 0.08f * Maths.EaseOut(part))));
    }

    /// <summary>What is counted can be heard, the higher the more there is.</summary>
    public void Tick(SFXType sound, float part)
    {
        if (IsSkipping || Time.RealNow < nextTick) return;
        nextTick = Time.RealNow + BETWEEN_TICKS;
        SFXManager.Instance?.PlayPitched(sound, 0.2f, 0.8f + 0.8f * part);
    }
}
