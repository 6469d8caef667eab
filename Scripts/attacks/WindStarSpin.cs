namespace Game;

/// <summary>Turns a star of wind about its upright axis.</summary>
public sealed class WindStarSpin : Component
{
    protected override void OnUpdate() => Object.LocalRotation *= Maths.Euler(0, Balance.windSlashSpinSpeed * Time.Delta, 0);
}
