namespace Messages;

/// <summary>What the bosses of a run have paid.</summary>
public sealed record ClaimBossRewardsResult
{
    public bool ok;
    public string reason_code = "", error = "", run_id = "";
    public BossPaidOutcome[] paid = [];
    public BossSkippedOutcome[] skipped = [];
    public BossFailedOutcome[] failed = [];
    public BossSummary summary = new();
}
