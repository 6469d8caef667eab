namespace Game;

/// <summary>
/// The health bar that floats over bosses and portals. What a hit took stays pale for a moment, and the bar leaps at it.
/// </summary>
public sealed class WorldSpaceHealthBar : Component
{
    const float UNITS_PER_METER = 100, RIM = 3;        // units of its canvas
    const int ROUND = 10;

    static readonly Color background = new(0.05, 0.05, 0.08, 0.85);

    readonly Image ghostImage = MakeFill("Ghost", Color.White with { A = 0.25f }), fillImage;
    Color colorHigh = new(0.2, 0.82, 0.31), colorMid = new(0.94, 0.78, 0.2), colorLow = new(0.85, 0.18, 0.18);
    float currentPct = 1, ghostPct = 1, targetPct = 1;
    float damageFlashTime = -999;                       // game time

    WorldSpaceHealthBar() => fillImage = MakeFill("Fill", colorHigh);

    static Image MakeFill(string name, Color color) => new(name, Area.Full.Offset(RIM, RIM, -RIM, -RIM), UITheme.GetRoundedRect(ROUND - (int)RIM), color);

    /// <param name="yOffset">above the target's origin; this and the sizes are metres</param>
    public static WorldSpaceHealthBar? Attach(SceneObject? target, float yOffset, float barWidth, float barHeight)
    {
        if (target == null) return null;
        var bar = new WorldSpaceHealthBar();
        target.Add(new WorldCanvas("WorldSpaceHealthBar", barWidth * UNITS_PER_METER, barHeight * UNITS_PER_METER,
            bar, new BillboardUI(), new Image("BG", Area.Full, UITheme.GetRoundedRect(ROUND), background), bar.ghostImage, bar.fillImage, HudStyle.MakeGloss())
        {
            Order = 100, LocalPosition = new(0, yOffset, 0), LocalScale = new(1 / UNITS_PER_METER),
        });
        return bar;
    }

    /// <summary>Of its usual width and height.</summary>
    public float Size { get; set; } = 1;

    public void SetHealth(float current, float max) => targetPct = max <= 0 ? 0 : Math.Clamp(current / max, 0, 1);

    /// <summary>One colour, however much health is left.</summary>
    public void SetSolidColor(Color color) => fillImage.Color = colorHigh = colorMid = colorLow = color;

    /// <summary>A boss's: in wine, with a thorn at each end, so that nobody takes it for one of his own.</summary>
    public void SetInThorns()
    {
        const int EDGE = 7;
        float half = ((Element)Object).Size.Y * 0.75f;
        var frame = UITheme.Decoration("Frame", Area.Full.Offset(-EDGE, -EDGE, EDGE, EDGE), UITheme.GetRoundedRect(ROUND + EDGE), Palette.Wine);
        foreach (var part in (ReadOnlySpan<Image>)[frame, MakeThorn(0), MakeThorn(1)])
        {
            Object.Add(part);
            part.SendToBack();
        }

        Image MakeThorn(int end)
        {
            var thorn = UITheme.Decoration("Thorn", new Area(end, 0.5, end, 0.5).Offset(-half, -half, half, half), UITheme.GetWhitePixel(), Palette.Wine);
            thorn.LocalRotation = Maths.Euler(0, 0, 45);
            return thorn;
        }
    }

    public void Flash() => damageFlashTime = Time.Now;

    protected override void OnLateUpdate()
    {
        float step = Balance.worldBarFillSmoothing * Time.Delta;
        fillImage.Fill = currentPct = Towards(currentPct, step);
        ghostImage.Fill = ghostPct = Towards(ghostPct, step * Balance.worldBarGhostTrailSpeedFraction);

        float flash = (Time.Now - damageFlashTime) / Balance.worldBarDamageFlashDuration;
        float pulse = flash is >= 0 and < 1 ? MathF.Sin(flash * MathF.PI) : 0;
        fillImage.Color = Color.Lerp(ColorAt(currentPct), Color.White, Math.Clamp(Balance.worldBarDamageFlashColorBlend * pulse, 0, 1));
        Object.LocalScale = new(Size * (1 + Balance.worldBarDamageFlashScaleAmount * pulse) / UNITS_PER_METER);
    }

    float Towards(float shown, float step) => shown + Math.Clamp(targetPct - shown, -step, step);

    Color ColorAt(float pct) => pct > 0.5f ? Color.Lerp(colorMid, colorHigh, (pct - 0.5f) * 2) : Color.Lerp(colorLow, colorMid, pct * 2);
}
