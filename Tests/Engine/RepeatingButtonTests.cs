namespace Tests;

/// <summary>A button that goes on while it is held, by each hand of a player.</summary>
public class RepeatingButtonTests : Play
{
    readonly Image add, remove, page;
    int added, removed;

    public RepeatingButtonTests()
    {
        page = new("Page", Area.Full, Color.Clear, new Modal(),
            add = new("Add", (0, 0, 0.5, 1), Color.White, new Button(() => added++) { Repeats = true }),
            remove = new("Remove", (0.5, 0, 1, 1), Color.White, new Button(() => removed++) { Repeats = true }));
        World.Add(new Canvas("Canvas", 1, page));
    }

    void Press(Key hand)
    {
        var middle = add.At(0.5f, 0.5f);
        Input.MoveMouse(hand == Key.MouseLeft ? middle : default);
        if (hand == Key.Touch) Input.Touch(1, middle);
        else if (hand == Key.MouseLeft) Input.Press(hand);
        else
        {
            Tap(Key.Up);                                // shows the mark
            Step(seconds: 0.3f);
            Focus.Choose(add);
            Input.Press(hand);
        }
    }

    static void Release(Key hand)
    {
        if (hand == Key.Touch) Input.Lift(1);
        else Input.Release(hand);
    }

    [Theory]
    [InlineData(Key.MouseLeft)]
    [InlineData(Key.Touch)]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    public void A_short_press_counts_once_and_a_long_one_goes_on_ever_faster(Key hand)
    {
        Press(hand);
        Step(seconds: 0.3f);
        Release(hand);
        Step(seconds: 1);
        Assert.Equal(1, added);

        Press(hand);
        Step(seconds: 1);
        int slow = added - 1;
        Step(seconds: 1);
        int fast = added - 1 - slow;
        Release(hand);
        int all = added;
        Step(seconds: 1);
        Assert.InRange(slow, 5, 10);
        Assert.InRange(fast, 25, 40);
        Assert.Equal((all, 0), (added, removed));
    }

    [Theory]
    [InlineData(Key.MouseLeft)]
    [InlineData(Key.Touch)]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    public void It_ends_with_whatever_comes_between_and_never_goes_on_by_itself(Key hand)
    {
        (string Name, Action Happens, Action IsOver)[] events =
        [
            ("another window",  Input.ReleaseAll,                () => { }),
            ("it was the last", () => add.Interactable = false,  () => add.Interactable = true),
            ("it vanishes",     () => add.Active = false,        () => add.Active = true),
            ("the page closes", () => page.Active = false,       () => page.Active = true),
            ("he leaves it",    () => MoveTo(remove),            () => MoveTo(add)),
        ];
        foreach (var (name, happens, isOver) in events)
        {
            Press(hand);
            Step(seconds: 0.8f);
            int before = added;
            happens();
            Step(seconds: 0.5f);
            isOver();
            Step(seconds: 0.5f);
            Release(hand);
            Step();
            Assert.Equal((name, before, 0), (name, added, removed));
            Assert.True(before > 0);
            added = 0;
        }

        void MoveTo(Image button)
        {
            if (hand == Key.Touch) Input.Touch(1, button.At(0.5f, 0.5f));
            else if (hand == Key.MouseLeft) Input.MoveMouse(button.At(0.5f, 0.5f));
            else Focus.Choose(button);
        }
    }
}
