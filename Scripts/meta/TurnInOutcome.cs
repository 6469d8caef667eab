namespace Game;

/// <param name="rewardCredited">Monster Cores, or whole Crystal Cores</param>
/// <param name="ccDeltaDust">a reward in Crystal Cores, exactly</param>
/// <param name="reason">for the player, when it failed</param>
public readonly record struct TurnInOutcome(bool ok, int rewardCredited = 0, bool rewardIsMc = false, long ccDeltaDust = 0, string? reason = null);
