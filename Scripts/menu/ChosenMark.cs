namespace Game;

/// <summary>On one slot of many: a gold rim that shines while it is the chosen one.</summary>
public sealed class ChosenMark : Component
{
    readonly Effect rim = new Outline(InvGold, 3, -3) { Enabled = false }, glow = new Shadow(InvGold, 0, -Surfaces.SMALL_DEPTH) { Enabled = false };

    public bool IsOn { set => rim.Enabled = glow.Enabled = value; }

    protected override void OnCreate() => Object.Add(rim, glow);
}
