namespace Game;

/// <summary>A press that counts once it has lasted long enough, and then only once.</summary>
public sealed class LongPress(float seconds)
{
    float held;

    /// <summary>0 to 1: how much of it has passed.</summary>
    public float Part => Math.Clamp(held / seconds, 0, 1);

    /// <summary>The next one begins anew, also where nobody has let go.</summary>
    public void Forget() => held = 0;

    /// <summary>Asked in every frame.</summary>
    /// <returns>true in the one in which it counts</returns>
    public bool IsDone(bool isDown)
    {
        bool wasLong = held >= seconds;
        held = isDown ? held + Time.RealDelta : 0;
        return !wasLong && held >= seconds;
    }
}
