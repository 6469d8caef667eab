namespace Tests;

public class InputTests : Play
{
    [Fact]
    public void A_tap_between_two_frames_is_seen_in_the_next_and_only_there()
    {
        Tap(Key.Space);
        Expect(pressed: false, held: false);
        Step();
        Expect(pressed: true, held: true);
        Step();
        Expect(pressed: false, held: false);

        Input.Press(Key.Space);
        Step();
        Expect(pressed: true, held: true);
        Step();
        Expect(pressed: false, held: true);
        Input.Release(Key.Space);
        Input.Press(Key.Space);             // let go and pressed again, faster than a frame
        Step();
        Expect(pressed: true, held: true);
        Input.ReleaseAll();
        Step();
        Expect(pressed: false, held: false);

        static void Expect(bool pressed, bool held) =>
            Assert.Equal((pressed, held), (Input.IsPressed(Key.Space), Input.IsHeld(Key.Space)));
    }

    [Fact]
    public void A_finger_presses_buttons_and_is_gone_when_it_is_lifted()
    {
        int clicks = 0;
        World.Add(new Canvas("Screen", 0, new Image("Button", Area.At(0.5, 0.5, 100, 100), Color.White, new Button(() => clicks++))));
        Input.Touch(7, new(100, 100));
        Step();
        Assert.True(Input.Touches[0].IsNew);
        Assert.False(Input.Touches[0].IsOnInterface);

        Input.Touch(8, new(960, 540));      // the first rests on the scene, so this one may press buttons
        Input.Touch(7, new(150, 100));
        Input.Lift(8);
        Assert.Equal(1, clicks);
        Step();
        Assert.Equal((2, new Vector2(150, 100)), (Input.Touches.Length, Input.Touches[0].Position));
        Assert.True(Input.Touches[1].IsNew && Input.Touches[1].IsOnInterface);
        Step();
        Assert.Equal(7, Assert.Single(Input.Touches.ToArray()).Finger);
        Assert.False(Pointer.IsOverInterface);
    }
}
