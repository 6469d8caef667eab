namespace Tools;

/// <summary>The Guardian from the front and the back, standing, walking, running and striking.</summary>
sealed class Guardian : Shot
{
    protected override void Build()
    {
        for (int i = 0; i < 6; i++)
        {
            var model = GuardianModel.Make(isArmed: i % 2 == 1);
            model.LocalPosition = new((i - 2.5f) * 2.4f, 0, 0);
            model.LocalRotation = Maths.Euler(0, i < 3 ? 160 : 20, 0);
            model.Get<Animator>()!.Speed = i % 3 * 0.4f;
            World.Add(model);
            if (i >= 4) model.Get<GuardianModel>()!.Play("Slash1");
        }
        World.Add(new SceneObject("Floor", new MeshRenderer(Shapes.Plane, new Material(Surface.Solid) { Color = Color.Hex(0x84AB3E), CastsShadow = false })) { LocalScale = new(10) });
        World.Add(new SceneObject("Camera", new Camera { Background = Color.Hex(0x84AB3E), FieldOfView = 40 }) { Position = new(0, 6, -14), LocalRotation = Maths.Euler(18, 0, 0) });
    }

    protected override float Seconds => 0.25f;
}
