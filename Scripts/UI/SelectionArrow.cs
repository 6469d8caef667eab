namespace Game;

/// <summary>Points at the button that a key would press. It is there once, for all screens.</summary>
public sealed class SelectionArrow : Service<SelectionArrow>
{
    const float GAP = 26, SWING = 4;            // units left of the button

    static readonly Color yellow = new(1, 0.92, 0.016);

    readonly Text arrow = new("SelectionArrow", Area.Pinned(0, 0, 30, 40), "▶", 30, yellow, new Outline(NightInk, 2, -2)) { PointerTarget = false, Active = false };
    Ref<Button> shown;
    Canvas canvas;

    protected override void OnCreate() => World.Add(canvas = new("SelectionArrowCanvas", order: 2000, arrow) { IgnoresPointer = true });

    protected override void OnDestroy() => canvas.Destroy();

    /// <summary>After all else has moved.</summary>
    protected override void OnLateUpdate()
    {
        var marked = Focus.Marked;
        if (marked != shown.Now && marked != null && shown.Now != null) SFXManager.Instance?.Play(SFXType.UIDecline, 0.4f);
        (shown, arrow.Active) = (marked, marked != null);
        if (marked?.Object is not Element button) return;
        float swing = SWING * MathF.Sin(Time.RealNow * 6);
        arrow.Position = new(button.At(0, 0.5f) - new Vector2((GAP + swing) * canvas.UnitSize, 0), 0);
    }
}
