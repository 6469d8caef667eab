namespace Game;

/// <summary>Keeps the shadows on the ground that the camera shows, and wood and leaves open around the one it follows.</summary>
sealed class Gaze(SceneObject followed) : Component
{
    const float AHEAD = 1.06f, WIDE = 4.5f;             // per unit of height: where the middle of the ground in view lies, and how wide it is

    readonly Ref<SceneObject> followed = followed;
    Camera? camera;

    protected override void OnCreate() => camera = Get<Camera>();

    protected override void OnLateUpdate()
    {
        if (camera == null) return;
        camera.ShadowCenter = new(Position.X, 0, Position.Z + Position.Y * AHEAD);
        camera.ShadowSize = new Vector2(1, 0.56f) * (Position.Y * WIDE);
        if (followed.Now is { } hero) camera.Focus = hero.Position;
    }
}
