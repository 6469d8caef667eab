using static Game.HudStyle;

namespace Game;

/// <summary>The run's level, and how far the next one is. A new level empties the bar in a burst of gold.</summary>
sealed class ExperienceBar : Component
{
    const float FILL_SPEED = 2, BURST_SECONDS = 0.4f;
    const double HEIGHT = 32, FROM_BOTTOM = 12;

    static readonly Color
        xpBarColor = new(0.2, 0.5, 1), glowColor = new(0.15, 0.4, 1, 0.25), gold = new(1, 0.85, 0.2), levelColor = new(1, 0.88, 0.25);

    readonly Image fill = MakeFill("Fill", xpBarColor, fill: 0), flash = MakeFill("Flash", Color.Clear);
    readonly Text
        value = new Text("XPValueText", Area.Full, "", Style.Label(20, new(1, 1, 1, 0.95))),
        level = new Text("LevelLabel", new Area(0, 1, 1, 1).Offset(0, 2, 0, 38), "LEVEL 1", Style.Name(30, levelColor));

    Routine? burst;
    int levelShown;
    float target;

    public Element Build() => new("XPBar", new Area(0.2, 0, 0.8, 0).Offset(0, FROM_BOTTOM, 0, FROM_BOTTOM + HEIGHT),
        this,
        UITheme.Decoration("Glow", Area.Full.Offset(-8, -8, 8, 8), UITheme.GetSoftShadow(BAR_RADIUS), glowColor),
        level,
        new Text("XPLabel", new Area(0, 0, 0, 1).Offset(-58, 0, -10, 0), "XP", Style.Label(22, new(0.5, 0.7, 1, 0.95), Align.MiddleRight)),
        MakeTrough("Background", Area.Full, fill, MakeGloss(), flash, value));

    /// <summary>Whatever went on while it was hidden is no news.</summary>
    protected override void OnEnable() => levelShown = 0;

    public void Show(int currentLevel, int current, int required)
    {
        value.Set($"{current} / {required}");
        target = required > 0 ? (float)current / required : 0;
        if (currentLevel == levelShown) return;
        level.Set($"LEVEL {currentLevel}");
        if (levelShown == 0) fill.Fill = target;
        else if (currentLevel > levelShown) Celebrate();
        levelShown = currentLevel;
    }

    void Celebrate()
    {
        fill.Fill = 0;
        burst.Stop();
        burst = Run(RealSeconds(BURST_SECONDS, ShowBurst));
    }

    void ShowBurst(float part)
    {
        flash.Color = gold with { A = 0.9f * (1 - part) };
        level.LocalScale = new(1 + 0.5f * MathF.Sin(part * MathF.PI));
    }

    protected override void OnLateUpdate()
    {
        float step = FILL_SPEED * Time.RealDelta;
        fill.Fill += Math.Clamp(target - fill.Fill, -step, step);
    }
}
