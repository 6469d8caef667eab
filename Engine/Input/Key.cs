namespace Engine;

/// <summary>All that can be pressed. Keys are named after what a US keyboard shows at their place.</summary>
public enum Key
{
    None,

    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Numpad1, Numpad2, Numpad3, Numpad4, Numpad5, Numpad6, Numpad7, Numpad8, Numpad9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Up, Down, Left, Right, Space, Enter, NumpadEnter, Escape, LeftShift, RightShift,

    /// <summary>Any other key of the keyboard; they count as one.</summary>
    Other,

    MouseLeft,

    /// <summary>The left mouse button when it went down beside the interface, on the scene.</summary>
    MouseOnScene,

    /// <summary>A finger on the screen.</summary>
    Touch,

    /// <summary>The lowest of the gamepad's four main buttons; the others likewise.</summary>
    PadSouth, PadEast, PadWest, PadNorth,
    PadLeftShoulder, PadRightShoulder, PadStart, PadUp, PadDown, PadLeft, PadRight,
}
