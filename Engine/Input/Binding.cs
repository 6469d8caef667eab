namespace Engine;

/// <summary>One way to do an action: a key, four keys that point up, down, left and right, or the left stick.</summary>
public readonly record struct Binding(Key Key, (Key Up, Key Down, Key Left, Key Right) Cross = default, bool IsStick = false)
{
    public static readonly Binding LeftStick = new(Key.None, IsStick: true);

    public static implicit operator Binding(Key key) => new(key);
    public static implicit operator Binding((Key Up, Key Down, Key Left, Key Right) cross) => new(Key.None, cross);

    /// <summary>Keys give length 1, also when two of them point aslant.</summary>
    internal Vector2 Direction
    {
        get
        {
            if (IsStick) return Input.LeftStick;
            var way = new Vector2(Along(Cross.Left, Cross.Right), Along(Cross.Down, Cross.Up));
            return way == default ? way : Vector2.Normalize(way);
        }
    }

    static int Along(Key back, Key forth) => (Input.IsHeld(forth) ? 1 : 0) - (Input.IsHeld(back) ? 1 : 0);
}
