namespace Tools;

/// <summary>Crates, whole and bursting.</summary>
sealed class Crates : Shot
{
    protected override void Build()
    {
        foreach (var (x, z) in ((float, float)[])[(-3, 0), (-1, 0.5f), (1.2f, 0)]) DestructibleObject.SpawnAt(new(x, 0, z));
        World.Add(new SceneObject("Camera", new Camera { FieldOfView = 36, Background = Palette.Leaves[1] })
            { Position = new(0, 6, -5), LocalRotation = Maths.Euler(48, 0, 0) });
    }

    protected override void Play()
    {
        Step();
        Take("whole");
        foreach (var crate in World.All<DestructibleObject>()) crate.TakeDamage(1);
        Step(0.15f);
        Take("burst");
    }
}
