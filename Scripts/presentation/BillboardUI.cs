namespace Game;

/// <summary>Turns a label in the world to the viewer.</summary>
public sealed class BillboardUI : Component
{
    protected override void OnEnable() => Face();
    protected override void OnLateUpdate() => Face();

    void Face()
    {
        if (Camera.Main is { } camera) Rotation = camera.Rotation;
    }
}
