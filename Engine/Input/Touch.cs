namespace Engine;

/// <summary>A finger on the screen; positions are in pixels from the lower left corner.</summary>
public readonly record struct Touch(int Finger, Vector2 Start)
{
    public Vector2 Position { get; init; } = Start;

    /// <summary>Whether it came down on an element of the interface.</summary>
    public bool IsOnInterface { get; } = Canvas.HitTopmost(Start) != null;

    /// <summary>It came down in this frame.</summary>
    public bool IsNew => Hold.IsNew;

    internal Hold Hold { get; init; } = Hold.Begin();
}
