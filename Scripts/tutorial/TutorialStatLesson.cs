namespace Game;

/// <summary>A lesson after which a stat has grown: for good while the player has not had that gift yet, and else only for show.</summary>
/// <param name="most">so often it is given</param>
sealed class TutorialStatLesson(StatType stat, string grant, int most = 1)
{
    readonly int before = Points(stat);

    public StatType Stat => stat;
    public bool IsReal { get; } = TutorialState.RealGrantsAllowed && TutorialState.GrantCount(grant) < most;

    static int Points(StatType stat) => PlayerStats.Instance?.GetPermanentStat(stat) ?? 0;

    public void Finish()
    {
        if (!IsReal)
        {
            PlayerStats.Instance?.GrantTutorialDisplayLevel((int)stat);
            return;
        }
        TutorialState.NoteGrant(grant);
        if (Points(stat) == before) PlayerStats.Instance?.GrantTutorialStatLevel((int)stat);        // else it grew by what he did
    }
}
