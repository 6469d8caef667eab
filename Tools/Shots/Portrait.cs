namespace Tools;

/// <summary>Takes the game's camera down to the ground, with sky and hills behind the arena.</summary>
static class Portrait
{
    public static void Arrange()
    {
        var camera = Camera.Main!;
        camera.Get<IsometricCameraFollow>()!.Enabled = camera.Get<Gaze>()!.Enabled = false;
        camera.FocusRadius = 0;
        camera.Daylight = camera.Daylight with { Haze = Color.Hex(0xDDE8BC, 0.62f), HazeFrom = 50, HazeTo = 290 };
        World.Add(new Horizon());
    }

    /// <param name="width">of the ground that receives shadows</param>
    public static void Look(View view, Vector3 shadowCenter, float width)
    {
        var camera = Camera.Main!;
        (camera.Position, camera.Rotation, camera.FieldOfView) = (view.Position, view.Rotation, view.FieldOfView);
        (camera.ShadowCenter, camera.ShadowSize) = (shadowCenter with { Y = 0 }, new(width, width * 0.56f));
    }
}
