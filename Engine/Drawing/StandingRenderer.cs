namespace Engine;

/// <summary>Shows things that never move, joined into few batches. They may still be built while the scene begins: the first picture waits for them.</summary>
public sealed class StandingRenderer(Lazy<Batch[]> batches) : Renderer
{
    protected internal override void Draw(Frame frame) => frame.Standing.AddRange(batches.Value);
}
