namespace Engine;

/// <summary>Shows a model whose animator hangs on its object or above it; without one, the model rests.</summary>
public class SkinnedRenderer(Model model) : Renderer
{
    readonly Matrix4x4[] rest = new Matrix4x4[model.Skeleton!.Count], skin = new Matrix4x4[model.Skeleton.SkinCount];

    public Model Model => model;

    public override Bounds? Bounds
    {
        get
        {
            Bounds? all = null;
            foreach (var (_, mesh, _) in model.Parts) all = all?.With(mesh.Bounds) ?? mesh.Bounds;
            return all?.Placed(Object.Matrix);
        }
    }

    /// <summary>Where the joints stand, relative to the object.</summary>
    protected ReadOnlySpan<Matrix4x4> Joints => GetInParents<Animator>() is { } animator ? animator.Joints : rest;

    protected internal override void OnCreate() => model.Skeleton!.Place(model.Skeleton.Rest, rest);

    protected internal override void Draw(Frame frame)
    {
        model.Skeleton!.Skin(Joints, skin);
        int pose = frame.Pose(skin);
        var place = Object.Matrix;
        foreach (var (_, mesh, material) in model.Parts) frame.Put(mesh, material, Differing(place, material) with { Pose = pose });
    }
}
