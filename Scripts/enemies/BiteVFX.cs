namespace Game;

/// <summary>A jaw that snaps shut where an enemy bites.</summary>
public sealed class BiteVFX : Component, IPoolable
{
    const float OPEN = 0.35f, CROSSED = -0.03f, RESTING = 0.02f;        // of each jaw from the middle
    const float SNAP_SECONDS = 0.1f, SETTLE_SECONDS = 0.15f, FADE_SECONDS = 0.2f;

    static readonly Color fang = Color.White, tooth = new(0.95, 0.95, 0.9);

    readonly SceneObject upperJaw = MakeJaw("UpperJaw", -1), lowerJaw = MakeJaw("LowerJaw", 1);

    protected override void OnCreate() => Object.Add(upperJaw, lowerJaw);

    public static void Spawn(Vector3 position, Vector3 forward, float scale)
    {
        var bite = PoolManager.Instance?.GetBiteVFX() ?? World.Add(new BiteVFX()).Object;
        (bite.Position, bite.Rotation, bite.LocalScale, bite.Active) = (position, Maths.Look(forward), new(scale), true);
        var jaws = bite.Get<BiteVFX>()!;
        jaws.Run(jaws.Snap(scale));
        SFXManager.Instance?.PlayPitched(SFXType.PunchHit, 0.25f, 1.6f);
    }

    Routine Snap(float scale)
    {
        Show(1);
        yield return Seconds(SNAP_SECONDS, part => Open(float.Lerp(OPEN, CROSSED, part * part * part)));
        HitEffectManager.Instance?.SpawnHit(Position, HitEffectType.Basic, 1);
        yield return Seconds(SETTLE_SECONDS, part => Open(float.Lerp(CROSSED, RESTING, part)));
        yield return Seconds(FADE_SECONDS, part =>
        {
            Object.LocalScale = new(scale * (1 - 0.7f * part));
            Show(1 - part);
        });
        if (PoolManager.Instance is { } pools) pools.ReturnBiteVFX(Object);
        else Object.Destroy();
    }

    void Open(float height) => (upperJaw.LocalPosition, lowerJaw.LocalPosition) = (new(0, height, 0), new(0, -height, 0));

    void Show(float alpha)
    {
        foreach (var jaw in Object)
            foreach (var part in jaw) MaterialHelper.SetBaseColor(part.Get<Renderer>(), part.Name == "Fang" ? fang with { A = alpha } : tooth with { A = alpha });
    }

    /// <param name="side">the way its teeth point</param>
    static SceneObject MakeJaw(string name, int side)
    {
        return new(name,
            Box("Fang", (-0.18f, 0.05f), (0.06f, 0.22f, 0.04f), 10),
            Box("Fang", (0.18f, 0.05f), (0.06f, 0.22f, 0.04f), -10),
            Box("Tooth", (-0.08f, 0.03f), (0.05f, 0.08f, 0.035f)),
            Box("Tooth", (0, 0.04f), (0.05f, 0.1f, 0.035f)),
            Box("Tooth", (0.08f, 0.03f), (0.05f, 0.08f, 0.035f)));

        SceneObject Box(string name, (float X, float Z) at, (float X, float Y, float Z) size, float lean = 0)
        {
            var box = UIHelper.CreatePrimitive(PrimitiveType.Cube, collides: false);
            box.Name = name;
            (box.LocalPosition, box.LocalScale) = (new(at.X, side * size.Y / 2, at.Z), new(size.X, size.Y, size.Z));
            box.LocalRotation = Maths.Euler(0, 0, lean);
            return box;
        }
    }

    public void OnPoolSpawn() { }
    public void OnPoolReturn() { }
}
