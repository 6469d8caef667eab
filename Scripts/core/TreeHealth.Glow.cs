namespace Game;

// What is seen of the tree's health: a light above it, and the colour of its wood, which is its own renderer.
public sealed partial class TreeHealth
{
    const float GLOW_RANGE = 15, SOFTNESS = 0.12f;          // the light is to be seen, but the meadow to stay a meadow

    static readonly Color barkColor = new(0.45, 0.28, 0.15), pulseColor = new(0.35, 1, 0.45), hurtColor = new(1, 0, 0);

    readonly PointLight treeGlow = new(Color.White, GLOW_RANGE);
    float pulse;            // 0 to 1
    bool isHurt;

    void CreateGlow() => Object.Add(new SceneObject("TreeGlow", treeGlow) { LocalPosition = new(0, 2, 0) });

    void ShowGlow()
    {
        bool isHealLesson = TutorialRunController.TreeHealAllowed;
        float intensity = isHealLesson ? 2.6f + 1.2f * MathF.Sin(5 * Time.RealNow) : 0.5f + 2.5f * GetHealthPercentage();
        float range = isHealLesson ? GetHealingRange() : GLOW_RANGE;
        treeGlow.Intensity = SOFTNESS * float.Lerp(intensity, 2.4f * intensity + 2, pulse);
        treeGlow.Range = range * float.Lerp(1, 1.6f, pulse);
        treeGlow.Color = Color.Lerp(StateColor, pulseColor, pulse);
        MaterialHelper.SetBaseColor(Get<Renderer>(), WoodColor);
    }

    /// <summary>Tinted softly: it fills much of the picture, and several blows a second may fall on it.</summary>
    Color WoodColor =>
        isHurt ? Color.Lerp(barkColor, hurtColor, 0.35f)
        : pulse > 0 ? Color.Lerp(barkColor, pulseColor, 0.4f * pulse)
        : CurrentState >= TreeHealthState.Dying ? Color.Lerp(barkColor, hurtColor, 0.15f) : barkColor;

    Color StateColor => CurrentState switch
    {
        TreeHealthState.Healthy => new(0, 1, 0),
        TreeHealthState.Damaged => Color.Hex(0xFFEB04),
        TreeHealthState.Critical => new(1, 0.65, 0),
        _ => new(1, 0, 0),
    };

    /// <summary>A dead tree stays red.</summary>
    Routine FlashHurt()
    {
        isHurt = true;
        yield return Seconds(0.15f);
        isHurt = !IsAlive();
    }

    /// <summary>Greets the first wave.</summary>
    public Routine PulseTwice()
    {
        yield return After(Pulse());
        yield return Seconds(0.1f);
        yield return After(Pulse());
    }

    Routine Pulse()
    {
        try
        {
            yield return Seconds(0.25f, part => pulse = part);
            yield return Seconds(0.05f);
            yield return Seconds(0.3f, part => pulse = 1 - part);
        }
        finally { pulse = 0; }
    }
}
