namespace Game;

/// <summary>Turns its object about its own z axis.</summary>
sealed class Spinner(float turnsPerSecond) : Component
{
    protected override void OnUpdate() => Object.LocalRotation = Maths.Euler(0, 0, 360 * turnsPerSecond * Time.Now);
}
