namespace Game;

/// <summary>
/// What the game asks about the player's input: actions, each with all its keys, and some plain questions about the devices.
/// It goes on in a pause; its readers decide what counts then.
/// </summary>
public sealed class GameInputManager : Service<GameInputManager>
{
    const float DEAD_ZONE = 0.15f;

    static readonly Binding
        WASD   = (Key.W, Key.S, Key.A, Key.D),
        ARROWS = (Key.Up, Key.Down, Key.Left, Key.Right),
        DPAD   = (Key.PadUp, Key.PadDown, Key.PadLeft, Key.PadRight);

    static readonly Binding[] KEYBOARD = [.. Enumerable.Range(1, (int)Key.Other).Select(key => (Binding)(Key)key)];

    readonly InputAction
        // in a run
        moveAction            = new(WASD, ARROWS, Binding.LeftStick),
        attackAction          = new(Key.Space, Key.PadWest, Key.MouseOnScene),
        useItemAction         = new(Key.PadNorth, Key.PadDown),
        cycleItemLeftAction   = new(Key.PadLeftShoulder, Key.PadLeft, Key.Q),
        cycleItemRightAction  = new(Key.PadRightShoulder, Key.PadRight, Key.E),
        dpadHorizontalAction  = new((Key.None, Key.None, Key.PadLeft, Key.PadRight)),
        dpadVerticalAction    = new((Key.PadUp, Key.PadDown, Key.None, Key.None)),
        // in menus
        advanceDialogueAction = new(Key.Space, Key.Enter, Key.PadWest, Key.PadSouth, Key.MouseLeft, Key.Touch),
        submitAction          = new(Key.PadSouth, Key.Enter, Key.Space, Key.MouseLeft, Key.Touch),
        menuConfirmAction     = new(Key.PadSouth, Key.Enter, Key.NumpadEnter, Key.Space),
        cancelAction          = new(Key.PadEast, Key.Escape),
        pauseAction           = new(Key.Escape, Key.PadStart),
        tabLeftAction         = new(Key.PadLeftShoulder, Key.Q),
        tabRightAction        = new(Key.PadRightShoulder, Key.E),
        anyKeyAction          = new([.. KEYBOARD, Key.PadStart, Key.PadSouth, Key.MouseLeft, Key.Touch]),
        uiNavigateAction      = new(WASD, ARROWS, Binding.LeftStick, DPAD);

    // ---- actions ----

    public Vector2 MoveInput => Direction(moveAction);

    /// <summary>Without the trembling of a stick at rest, and from the joystick on the screen if that is pushed farther.</summary>
    public Vector2 EffectiveMove
    {
        get
        {
            var move = MoveInput.Length() < DEAD_ZONE ? default : MoveInput;
            return TouchJoystick.Instance is { isActive: true } joystick && joystick.currentInput.Length() > move.Length()
                ? joystick.currentInput : move;
        }
    }

    public bool AttackPressed => IsPressed(attackAction);
    public bool AttackHeld => IsHeld(attackAction);
    public bool UseItemPressed => IsPressed(useItemAction);
    public bool UseItemHeld => IsHeld(useItemAction);
    public bool CycleLeftPressed => IsPressed(cycleItemLeftAction);
    public bool CycleRightPressed => IsPressed(cycleItemRightAction);
    public float DPadHorizontal => Direction(dpadHorizontalAction).X;
    public float DPadVertical => Direction(dpadVerticalAction).Y;

    public bool AdvanceDialoguePressed => IsPressed(advanceDialogueAction);
    public bool SubmitPressed => IsPressed(submitAction);
    public bool SubmitHeld => IsHeld(submitAction);
    public bool MenuConfirmPressed => IsPressed(menuConfirmAction);
    public bool CancelPressed => IsPressed(cancelAction);
    public bool PausePressedThisFrame => IsPressed(pauseAction);
    public bool TabLeftPressed => IsPressed(tabLeftAction);
    public bool TabRightPressed => IsPressed(tabRightAction);
    public bool AnyKeyPressed => IsPressed(anyKeyAction);
    public bool AnyInputHeld => IsHeld(anyKeyAction) || GamepadBHeld;
    public float NavigateVertical => Direction(uiNavigateAction).Y;

    public void EnableAll() => Enabled = true;
    public void DisableAll() => Enabled = false;

    bool IsPressed(InputAction action) => Enabled && action.IsPressed;
    bool IsHeld(InputAction action) => Enabled && action.IsHeld;
    Vector2 Direction(InputAction action) => Enabled ? action.Direction : default;

    // ---- devices ----

    public bool UseItemKeyboardPressed => Input.IsPressed(Key.F);
    public bool CycleLeftKeyboard => Input.IsPressed(Key.Q);
    public bool CycleRightKeyboard => Input.IsPressed(Key.E);
    public bool ShiftHeld => Input.IsHeld(Key.LeftShift) || Input.IsHeld(Key.RightShift);
    public bool SKeyHeld => Input.IsHeld(Key.S);

    /// <param name="digit">1 to 9, above the letters or on the number pad</param>
    public bool IsDigitKeyHeld(int digit) =>
        digit is >= 1 and <= 9 && (Input.IsHeld(Key.Digit1 + digit - 1) || Input.IsHeld(Key.Numpad1 + digit - 1));

    public bool IsDigitKeyPressed(int digit) =>
        digit is >= 1 and <= 9 && (Input.IsPressed(Key.Digit1 + digit - 1) || Input.IsPressed(Key.Numpad1 + digit - 1));

    /// <summary>By the mouse or a finger.</summary>
    public bool MouseClickPressed => Input.IsPressed(Key.MouseLeft) || Input.IsPressed(Key.Touch);
    public bool MouseHeld => Input.IsHeld(Key.MouseLeft) || Input.IsHeld(Key.Touch);

    /// <summary>In pixels from the lower left corner of the screen; zero while nothing points at it.</summary>
    public Vector2 MousePosition => Vector2.Max(Pointer.Position, default);

    public bool GamepadPresent => Input.HasGamepad;
    public bool GamepadLBHeld => Input.IsHeld(Key.PadLeftShoulder);
    public bool GamepadRBHeld => Input.IsHeld(Key.PadRightShoulder);
    public bool GamepadAHeld => Input.IsHeld(Key.PadSouth);
    public bool GamepadBHeld => Input.IsHeld(Key.PadEast);
    public bool GamepadXHeld => Input.IsHeld(Key.PadWest);
    public bool GamepadYHeld => Input.IsHeld(Key.PadNorth);
    public bool GamepadSubmitPressed => Input.IsPressed(Key.PadSouth);
    public bool GamepadCancelPressed => Input.IsPressed(Key.PadEast);
    public Vector2 GamepadRightStick => Input.RightStick;
}
