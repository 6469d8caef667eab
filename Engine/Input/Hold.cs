namespace Engine;

/// <summary>
/// The frames in which something is held down: from the one after it was pressed, and at least that one, however soon it
/// was let go.
/// </summary>
readonly record struct Hold(int First, int End)
{
    const int OPEN = int.MaxValue;

    public bool IsOpen => End == OPEN;
    public bool IsNow => First <= Time.Frame && Time.Frame < End;
    public bool IsNew => IsNow && First == Time.Frame;

    public static Hold Begin() => new(Time.Frame + 1, OPEN);

    /// <summary>It goes on, but is not new any more.</summary>
    public Hold Taken() => this with { First = First - 1 };
    public Hold LetGo() => IsOpen ? this with { End = Math.Max(First, Time.Frame) + 1 } : this;
}
