namespace Tests;

/// <summary>Keyboard and gamepad on the panels of the interface.</summary>
public class FocusTests : Play
{
    readonly List<string> pressed = [];

    Image Tile(string name, Area area) => new(name, area, Color.White, new Button(() => pressed.Add(name)));

    Image Panel(string name, Modal modal, params Node[] parts) => new(name, Area.Full, Color.Clear, [modal, .. parts]) { Active = false };

    static void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Tap(key);
            Step(seconds: 0.3f);
        }
    }

    static string? Marked => Focus.Marked?.Object.Name;

    [Fact]
    public void Keys_walk_the_buttons_that_show_and_begin_again_at_the_end()
    {
        var panel = Panel("Panel", new(),
            Tile("A", (0, 0.8, 0.5, 1)), Tile("B", (0, 0.6, 0.5, 0.7)), Tile("Hidden", (0, 0.4, 0.5, 0.5)), Tile("C", (0, 0.2, 0.5, 0.3)),
            Tile("Side", (0.8, 0.9, 1, 1)));
        panel["Hidden"].Active = false;
        World.Add(new Canvas("Canvas", 1, panel));
        panel.Active = true;
        Press(Key.Down);                                // shows where the player is
        Assert.Equal("A", Marked);
        (Key, string)[] walk = [(Key.PadDown, "B"), (Key.S, "C"), (Key.Down, "Side"), (Key.Left, "A"), (Key.Up, "Side"), (Key.W, "C"), (Key.Up, "B")];
        foreach (var (key, expected) in walk)
        {
            Press(key);
            Assert.Equal((key, expected), (key, Marked));
        }
        Press(Key.Enter, Key.PadSouth);
        Assert.Equal(["B", "B"], pressed);
    }

    [Fact]
    public void After_the_mouse_a_stray_key_only_shows_the_mark()
    {
        var panel = Panel("Panel", new(), Tile("Start", Area.Full));
        World.Add(new Canvas("Canvas", 1, panel));
        panel.Active = true;
        Input.MoveMouse(new(300, 300));
        Press(Key.Space);
        Assert.Equal(("Start", 0), (Marked, pressed.Count));
        Press(Key.Space);
        Assert.Equal(["Start"], pressed);
        Input.MoveMouse(new(400, 300));
        Assert.Null(Marked);
    }

    [Fact]
    public void One_press_closes_one_panel_and_nobody_else_hears_it()
    {
        Image? above = null, below = null;
        below = Panel("Below", new() { OnBack = () => below!.Active = false }, Tile("Yes", (0, 0, 0.5, 1)), Tile("No", (0.5, 0, 1, 1)));
        above = Panel("Above", new() { OnBack = () => above!.Active = false, First = (Element)below["No"] }, Tile("Ok", Area.Full));
        World.Add(new Canvas("Canvas", 1, below, above));
        World.Add(new GameInputManager());
        (above.Active, below.Active) = (true, true);    // what is drawn on top owns the keys, not what opened last
        Input.MoveMouse(new(5, 5));
        Assert.Equal("Above", Modal.Top?.Name);
        Tap(Key.Escape);
        Step();
        Assert.Equal((false, true, false), (above.Active, below.Active, GameInputManager.Instance!.CancelPressed));
        Press(Key.Escape);
        Assert.Null(Modal.Top);
        Tap(Key.Escape);
        Step();
        Assert.True(GameInputManager.Instance.PausePressedThisFrame);
    }

    [Fact]
    public void A_screen_can_name_its_buttons_its_first_one_and_a_moment_of_calm()
    {
        Image a = Tile("A", (0, 0, 0.3, 1)), b = Tile("B", (0.3, 0, 0.6, 1)), c = Tile("C", (0.6, 0, 1, 1));
        var panel = Panel("Panel", new() { First = b, Buttons = [a, b], DeafSeconds = 0.4f }, a, b, c);
        World.Add(new Canvas("Canvas", 1, panel));
        Input.Press(Key.D);
        panel.Active = true;
        Step(seconds: 0.2f);
        Input.Release(Key.D);
        Press(Key.Enter);
        Assert.Empty(pressed);
        Press(Key.Enter, Key.Right, Key.Enter);
        Assert.Equal(["B", "A"], pressed);
    }

    [Fact]
    public void Keys_scroll_to_the_button_they_reach()
    {
        var rows = Enumerable.Range(1, 10).Select(i => Tile($"Row{i}", Area.Top(50)));
        var view = new ScrollView();
        var panel = Panel("Panel", new(), new Element("View", Area.Center(0, 0, 200, 200), view,
            new Element("Rows", Area.Center(0, 0, 200, 0), [new VerticalLayout(), new SizeFitter(), .. rows])));
        World.Add(new Canvas("Canvas", 1, panel));
        panel.Active = true;
        Step();
        Assert.Equal(0, view.Offset, 0.1f);             // it opens at its top
        Press(Key.Down, Key.Down, Key.Down, Key.Down, Key.Down);
        Step(seconds: 1);
        Assert.Equal(("Row5", 50f), (Marked, view.Offset));
        Press(Key.Up, Key.Up, Key.Up, Key.Up);
        Step(seconds: 1);
        Assert.Equal(("Row1", 0f), (Marked, view.Offset));
    }
}
