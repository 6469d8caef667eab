namespace Game;

/// <summary>What is seen of a beam of light: it leaves the Guardian's chest, narrow at first, and bursts where it ends.</summary>
sealed class LightBeam : Component
{
    const float FLOW = 0.5f;                        // of its picture's length in a second
    const float MUZZLE = 0.4f;                      // he stands in it, and must be seen at every level

    readonly SceneObject line = Load("LightBeamLine"), start = Load("LightBeamStart"), impact = Load("LightBeamImpact");

    static SceneObject Load(string name) => Resources.Load<Template>("VFX/SelectedPack/" + name)!.Copy();

    protected override void OnCreate() => Object.Add(new CombatCleanupTag(), line, start, impact);

    /// <param name="guardian">his middle</param>
    /// <param name="way">along the ground, of length 1</param>
    public void Shine(Vector3 guardian, Vector3 way, float length, float width)
    {
        var from = guardian + Vector3.UnitY * Balance.lightBeamOriginHeight + way * Balance.lightBeamOriginForward;
        var to = from + way * length;
        var ray = line.GetInChildren<LineRenderer>()!;
        ray.Width = width;
        ray.Material.Tiling.W = -FLOW * Time.Now % 1;
        var neck = Vector3.Lerp(from, to, Balance.lightBeamNeckFraction);
        ray.Set(new(from, Balance.lightBeamNeckWidthFraction, Color.White), new(neck, 1, Color.White), new(to, 1, Color.White));

        (start.Position, impact.Position) = (from, to);
        start.LocalScale = new(MUZZLE);
        impact.LocalScale = new(0.5f + 0.5f * width / Balance.lightBeamWidthBase);
    }
}
