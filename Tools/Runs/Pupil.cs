namespace Tools;

/// <summary>Takes the tour like somebody who reads what the guide says, and then does it.</summary>
/// <param name="secondsPerLetter">what he takes to read; 0: he knows it all by heart</param>
public sealed class Pupil(Pupil.Hand hand, float secondsPerLetter = 0)
{
    /// <summary>What he has in his hands; the mouse comes with the keys that one walks by.</summary>
    public enum Hand { Keys, Mouse, Gamepad }

    const float FRAME = 1 / 60f;
    const float NEAR = 4;                               // metres; so near to his goal, the tree stands in nobody's way
    const int READING = 20, STRIKING = 30;              // frames from one press to the next

    static readonly (Key Key, Vector2 Way)[] walkKeys = [(Key.W, new(0, 1)), (Key.S, new(0, -1)), (Key.A, new(-1, 0)), (Key.D, new(1, 0))];

    readonly HashSet<Key> wanted = [], held = [];
    int frames;
    string page = "";
    float pageSince;            // real time

    static TutorialManager Tour => TutorialManager.Instance!;
    static Vector3 Here => PlayerController3D.Instance!.Position with { Y = 0 };

    /// <summary>Plays until the next step is on, or the tour is over.</summary>
    /// <returns>whether it came to that in time</returns>
    public bool PlayStep(float patience)
    {
        var now = Tour.Step;
        for (float left = patience; left > 0; left -= FRAME)
        {
            if (!Tour.IsRunning || Tour.Step != null && Tour.Step != now) return true;
            Act();
            World.Step(FRAME);
        }
        return false;
    }

    /// <summary>What he does between two frames.</summary>
    public void Act()
    {
        frames++;
        wanted.Clear();
        Input.LeftStick = default;
        if (!HasRead) return;
        if (Tour.Step is { requiresAction: true } step && (Tour.LineHeld || step.lines.Length == 0)) Do(step);
        else if (Tour.Step != null && frames % READING == 0) Press(Key.Space, Key.PadSouth, Canvas.ScreenSize * new Vector2(0.02f, 0.6f));
        foreach (var key in held.Except(wanted)) Input.Release(key);
        foreach (var key in wanted.Except(held)) Input.Press(key);
        held.Clear();
        held.UnionWith(wanted);
    }

    bool HasRead
    {
        get
        {
            string now = World.Find("MessageText") is Text { Value: var words } ? words : "";
            if (now != page) (page, pageSince) = (now, Time.RealNow);
            return Time.RealNow - pageSince >= secondsPerLetter * page.Length;
        }
    }

    void Do(TutorialStep step)
    {
        switch (step.id)
        {
            case "act3_home":         GoHome();             break;
            case var _ when !step.inRun: PressTarget(step); break;
            case "act2_move_down":    Walk(-Vector2.UnitY); break;
            case "act2_move_left":    Walk(-Vector2.UnitX); break;
            case "act2_move_right":   Walk(Vector2.UnitX);  break;
            case "act2_move_up":      Walk(Vector2.UnitY);  break;
            case "act2_drink":        Drink();              break;
            case "act2_collect":      Gather();             break;
            case "act2_dodge_eva":    Dodge(step);          break;
            case "act2_levelup_pick": TakeCard();           break;
            case "act2_heal_tree":    GoTo(step, near: 12); break;
            case "act2_crate_grab" or "act2_extract": GoTo(step, near: 0.3f); break;
            case "act2_slime_hit" or "act2_merge_demo" or "act2_crate_drop": break;
            default:
                GoTo(step, near: 1.5f);
                if (frames % STRIKING == 0) Press(Key.Space, Key.PadWest, Canvas.ScreenSize * new Vector2(0.7f, 0.4f));
                break;
        }
    }

    // ---- what he does ----

    /// <summary>The only button that he can press.</summary>
    void PressTarget(TutorialStep step)
    {
        if (frames % READING != 0 || TutorialAnchors.TryGetRect(step.anchorKey) is not { IsLive: true } target) return;
        Press(Key.Enter, Key.PadSouth, target.At(0.5f, 0.5f));
    }

    void GoHome()
    {
        if (hand == Hand.Mouse && World.Find("ContinueBtn") is Element button) Input.MoveMouse(button.At(0.5f, 0.5f));
        wanted.Add(hand == Hand.Keys ? Key.Enter : hand == Hand.Gamepad ? Key.PadSouth : Key.MouseLeft);
    }

    void Drink()
    {
        if (hand == Hand.Keys) Tap(Key.F);
        else if (hand == Hand.Gamepad) wanted.Add(Key.PadNorth);
        else if (TutorialAnchors.TryGetRect(TutorialAnchors.BagPotionSlot) is { } slot)
        {
            Input.MoveMouse(slot.At(0.5f, 0.5f));
            wanted.Add(Key.MouseLeft);
        }
    }

    void TakeCard()
    {
        if (hand == Hand.Keys) wanted.Add(Key.Digit1);
        else if (hand == Hand.Gamepad) wanted.UnionWith([Key.PadLeftShoulder, Key.PadWest]);
        else if (frames % STRIKING == 0) Click(((Element)World.Root["Card_0"]).At(0.5f, 0.5f));
    }

    void Gather()
    {
        if (World.All<Drop>().First is not { } loot) return;
        if (hand != Hand.Mouse) GoTowards(loot.Position);
        else if (frames % STRIKING == 0 && Camera.Main!.ToScreen(loot.Position) is var at) Click(new(at.X, at.Y));
    }

    /// <summary>He lets it come, and turns away once he is warned.</summary>
    void Dodge(TutorialStep step)
    {
        if (step.worldTarget!() is not { } slime) return;
        if (World.Find("DodgeWarning") != null) GoTowards(2 * Here - slime.Position);
        else if (Vector3.Distance(slime.Position, Here) > 8) GoTowards(slime.Position);
    }

    // ---- his hands ----

    void GoTo(TutorialStep step, float near)
    {
        if (step.worldTarget?.Invoke() is { } target && Vector3.Distance(target.Position with { Y = 0 }, Here) > near) GoTowards(target.Position);
    }

    void GoTowards(Vector3 place)
    {
        var way = (place - Here) with { Y = 0 };
        Walk(way.Length() < NEAR ? new Vector2(way.X, way.Z) / way.Length() : Autoplayer.Steer(Here, way.Direction()));
    }

    void Walk(Vector2 way)
    {
        if (hand == Hand.Gamepad) Input.LeftStick = way;
        else wanted.UnionWith(from walk in walkKeys where Vector2.Dot(way, walk.Way) > 0.38f select walk.Key);
    }

    void Press(Key key, Key button, Vector2 place)
    {
        if (hand == Hand.Mouse) Click(place);
        else Tap(hand == Hand.Keys ? key : button);
    }

    static void Click(Vector2 place)
    {
        Input.MoveMouse(place);
        Tap(Key.MouseLeft);
    }

    static void Tap(Key key)
    {
        Input.Press(key);
        Input.Release(key);
    }
}
