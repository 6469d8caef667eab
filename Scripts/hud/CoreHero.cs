using static Game.MenuKit;
using static Game.ResultsStyle;

namespace Game;

/// <summary>What all of it was for: the cores of the run, counted up; and down again to what a death leaves of them.</summary>
sealed class CoreHero(StoryPace pace) : Component
{
    static readonly Color numberColor = new(1, 0.88, 0.18), lossColor = new(1, 0.4, 0.35), victoryRim = new(1, 0.82, 0.34), defeatRim = new(0.95, 0.25, 0.25);

    readonly Text amount = new("McAmount", Area.Full.Offset(130, 0, -30, 0), "0", Style.ScaledFont(60), numberColor,
        new Outline(Ink, 3, -3), new Shadow(new(1, 0.6, 0.1, 0.5), 0, -5))
    {
        Bold = true, Wraps = false, SmallestSize = 40,
    };
    readonly Image sign = MakePicture("Sign", Area.Pinned(0, 0.5, 96, 96, 36, 2), UITheme.GetMcIcon());
    readonly Outline rim = new(victoryRim, 2, -2);
    readonly Shadow shine = new(victoryRim, 0, -Surfaces.DEPTH);

    public Element Build() => new("McHeroCard", (0.15, 0.76, 0.85, 0.86), this,
        new Image("Plate", new Area(0.3, 0, 0.7, 1).Offset(12, -22, -12, 8), Surfaces.Page(24), new(0.06, 0.07, 0.15, 0.96), rim, shine),
        new Text("McLabel", (0.3, 0.72, 0.7, 1), "MONSTER CORES", Style.Night(18, Align.Center, new(0.72, 0.82, 0.95), bold: true)),
        new Element("Amount", (0.3, -0.16, 0.7, 0.72), sign, amount)) { Active = false };

    public Routine Reveal(RunEndResult result)
    {
        int earned = Math.Max(0, result.coresEarned), kept = Math.Max(0, result.coresKept);
        rim.Color = result.wasExtraction ? victoryRim : defeatRim;
        shine.Color = rim.Color with { A = 0.35f };
        Tell(0, isCounting: true);
        yield return pace.Bring(Element);
        yield return pace.Take(earned < 1 ? 0.2f : 3, part =>
        {
            Tell(earned * part * part, part < 1);
            sign.LocalScale = new(1 + 0.08f * MathF.Abs(MathF.Sin(part * 30)) * (1 - part));
            if (earned > 0) pace.Tick(SFXType.CorePickup, part);
        });
        if (earned > 0) yield return pace.Take(0.35f, part => amount.LocalScale = new(1 + 0.2f * MathF.Sin(part * MathF.PI)));
        if (kept >= earned) yield break;

        yield return pace.Take(0.55f);
        yield return pace.Take(0.9f, part =>
        {
            Tell(earned + (kept - earned) * (1 - (1 - part) * (1 - part)), part < 1);
            amount.Color = Color.Lerp(numberColor, lossColor, 0.6f * MathF.Sin(part * MathF.PI));
        });
    }

    /// <summary>While it counts, no digit moves another.</summary>
    void Tell(double cores, bool isCounting)
    {
        amount.Set($"{Math.Floor(cores):N0}");
        amount.HasEvenDigits = isCounting;
    }
}
