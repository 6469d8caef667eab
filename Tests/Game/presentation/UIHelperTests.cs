namespace Tests;

public class UIHelperTests : Play
{
    [Fact]
    public void The_run_display_is_found_by_its_name_also_when_hidden()
    {
        World.Add(new Canvas("JoystickCanvas", 10));
        World.Add(new Canvas("UICanvas", 50) { Active = false });
        Assert.Equal("UICanvas", UIHelper.FindUICanvas().Name);
    }

    [Fact]
    public void Without_a_run_display_there_is_one_made()
    {
        World.Add(new SceneObject("UICanvas"));
        World.Add(new Canvas("GameOverCanvas", 10));
        var made = UIHelper.FindUICanvas();
        Assert.Equal(("UICanvas", 50), (made.Name, made.Order));
        Assert.Same(made, UIHelper.FindUICanvas());
    }

    [Fact]
    public void A_volume_slider_tells_only_what_the_player_does()
    {
        var told = new List<float>();
        var slider = UIHelper.MakeVolumeSlider("Volume", Area.Center(0, 0, 228, 40), 1.4f, told.Add, Color.Gray(0.5), Color.White, Color.White);
        World.Add(new Canvas("Canvas", 1, slider));
        Assert.Equal(1, slider.Get<Slider>()!.Value);
        Pointer.MoveTo(new(960 - 100 + 50, 540));           // the handle's way is 200 long
        Pointer.Press();
        Pointer.MoveTo(new(960 - 100 + 52, 540));
        Pointer.Release();
        Assert.Equal([0.25f, 0.26f], told);
    }

    [Fact]
    public void Simple_forms_share_a_material_until_they_are_to_be_seen_through()
    {
        var cube = UIHelper.CreatePrimitive(PrimitiveType.Cube).Get<MeshRenderer>()!;
        var ball = UIHelper.CreatePrimitive(PrimitiveType.Sphere, collides: false).Get<MeshRenderer>()!;
        MaterialHelper.SetBaseColor(cube, new(1, 0, 0, 0.5));
        MaterialHelper.SetEmission(cube, Color.White);
        Assert.Equal((new Color(1, 0, 0, 0.5), Color.White), (cube.Own.Color, cube.Own.Emission));
        Assert.NotSame(ball.Material, cube.Material);
        MaterialHelper.ClearOverrides(cube);
        Assert.Same(ball.Material, cube.Material);
        Assert.Null(cube.Own.Color);
        MaterialHelper.SetFloat(ball, "_DissolveAmount", 0.75f);
        Assert.Equal(0.25f, ball.Own.Dissolve);
    }
}
