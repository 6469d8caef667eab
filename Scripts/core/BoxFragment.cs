namespace Game;

/// <summary>A splinter of a broken crate: it tumbles over the ground, lies a moment and shrinks away.</summary>
public sealed class BoxFragment : Component
{
    const float LIFE_SECONDS = 2, SHRINK_SECONDS = 0.3f;

    /// <summary>Six to nine of them, up and out.</summary>
    public static void Burst(Vector3 center, Color wood)
    {
        for (int left = Random.Whole(6, 9); left > 0; left--)
        {
            var splinter = new MeshRenderer(CrateModel.Splinter, CrateModel.Wood);
            MaterialHelper.SetBaseColor(splinter, wood.Plus(new(Random.Range(-0.1f, 0.1f), Random.Range(-0.05f, 0.05f), Random.Range(-0.03f, 0.03f))));
            World.Add(new SceneObject("BoxFragment", new CombatCleanupTag(), splinter, new BoxFragment(), new Rigidbody
            {
                Velocity = (Random.InSphere() + new Vector3(0, 1.2f, 0)) * 4.5f, AngularVelocity = Random.InSphere() * 12, Damping = 1.8f,
            })
            {
                Position = center + Random.InSphere() * 0.35f, LocalScale = new(Random.Range(0.15f, 0.35f)),
                LocalRotation = Maths.Euler(Random.Range(0, 360), Random.Range(0, 360), Random.Range(0, 360)),
            });
        }
    }

    protected override void OnCreate() => Run(Vanish());

    Routine Vanish()
    {
        var scale = Object.LocalScale;
        yield return Seconds(LIFE_SECONDS - SHRINK_SECONDS);
        yield return Seconds(SHRINK_SECONDS, part => Object.LocalScale = scale * (1 - part));
        Object.Destroy();
    }
}
