using static Game.ResultsStyle;

namespace Game;

/// <summary>The levels of the run tick up one by one; then it is told how many of them last, and what they open.</summary>
sealed class LevelTally(StoryPace pace) : Component
{
    const int MOST_STARS = 40;
    const string GOOD = "#4CFF6E", LOST = "#FF664D";

    static readonly Area belowStars = (0, 0, 1, 0.82);

    readonly Text
        levels = new Text("LevelProgBody", belowStars, "", Body(17, Color.White)),
        stars = new Text("Stars", (0, 0.84, 1, 1), "", Body(20, new(0.5, 0.85, 1), Align.Center)),
        slots = new Text("SlotUnlocksBody", Area.Full, "", Body(17, Color.White));
    Element levelSection, slotSection;

    public Element[] Build() =>
    [
        levelSection = MakeSection(this, "LevelProgSection", (0, 0.45, 1, 0.98), "LEVEL PROGRESSION", "level_up", new(0.5, 0.85, 1), levels, stars),
        slotSection = MakeSection(null, "SlotUnlocksSection", (0, 0.03, 1, 0.42), "SLOT UNLOCKS", "lock", new(1, 0.85, 0.5), slots),
    ];

    public void Clear() => levelSection.Active = slotSection.Active = false;

    public Routine RevealLevels(RunEndResult result, int runLevel)
    {
        int reached = result.newLevelsReached, credited = result.newCreditedLevel - result.preRunCreditedLevel, lost = result.levelsLost;
        levels.Area = reached > 0 ? belowStars : Area.Full;
        Tell(0, 0, 0);
        yield return pace.Bring(levelSection);
        yield return Count(reached, now => Tell(now, 0, 0));
        yield return Count(credited, now => Tell(reached, now, 0));
        yield return Count(lost, now => Tell(reached, credited, now));
        yield return pace.Take(0.55f);

        void Tell(int newNow, int creditedNow, int lostNow)
        {
            levels.Value =
                $"Run level reached:  <b>{runLevel}</b>\nPreviously credited:  {result.preRunCreditedLevel}\nNew levels this run:  <b>+{newNow}</b>"
                + (creditedNow > 0 ? $"\n<color={GOOD}>Levels credited:  +{creditedNow}</color>" : "")
                + (lostNow > 0 ? $"\n<color={LOST}>Levels lost (death):  -{lostNow}</color>" : "");
            stars.Value = $"<color={GOOD}>{Stars(creditedNow)}</color>{Stars(newNow - creditedNow - lostNow)}<color={LOST}>{Stars(lostNow)}</color>";
        }

        string Stars(int count) => new('★', Math.Max(0, reached <= MOST_STARS ? count : count * MOST_STARS / reached));
    }

    /// <summary>One after another, each to be heard; many of them faster.</summary>
    Wait Count(int last, Action<int> tell)
    {
        int shown = 0;
        return pace.Take(last <= 0 ? 0 : Math.Clamp(last * 0.16f, 0.3f, 2), part =>
        {
            int now = (int)(part * Math.Max(0, last));
            if (now == shown) return;
            tell(shown = now);
            pace.Tick(SFXType.StatLevelUp, part);
        });
    }

    public Routine RevealSlots(RunEndResult result)
    {
        var news = SlotUnlocks.Between(result.preRunCreditedLevel, result.newCreditedLevel);
        slots.Value = news.Count > 0 ? "" : "<color=#A8A8B4><i>No new slots unlocked</i></color>";
        yield return pace.Bring(slotSection);
        foreach (string line in news)
        {
            slots.Value += line + "\n";
            if (!pace.IsSkipping) SFXManager.Instance?.Play(SFXType.QuestAccept, 0.35f);
            yield return pace.Take(0.25f);
        }
    }
}
