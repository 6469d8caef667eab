using static Game.MenuKit;

namespace Game;

/// <summary>Filters of a list, or the pages of a book: one of them is on.</summary>
public sealed class FilterRow(Action onChange) : Component
{
    readonly List<Image> chips = [];

    public int Active { get; private set; }

    /// <param name="area">of the first; the others stand to its right</param>
    public Element Build(string prefix, Area area, params ReadOnlySpan<(string Label, Color Color)> filters)
    {
        float step = (area.Max.X - area.Min.X) * 1.1f;
        foreach (var (label, color) in filters)
        {
            int index = chips.Count;
            var shift = new Vector2(step * index, 0);
            chips.Add(MakePill($"{prefix}_{label}", area with { Min = area.Min + shift, Max = area.Max + shift }, Color.White, 9,
                new Button(() => Choose(index)), new UIButtonSound(),
                new Text($"{prefix}Lbl_{label}", Area.Full, label, Style.Plain(12, Align.Center, color, bold: true))));
        }
        Paint();
        return new($"{prefix}s", Area.Full, [this, .. chips]);
    }

    /// <summary>Beyond the last comes the first.</summary>
    public void Step(int by) => Choose((Active + by + chips.Count) % chips.Count);

    public void Choose(int index)
    {
        Active = index;
        Paint();
        onChange();
    }

    void Paint()
    {
        for (int i = 0; i < chips.Count; i++) chips[i].Color = new(1, 1, 1, i == Active ? 0.95 : 0.55);
    }
}
