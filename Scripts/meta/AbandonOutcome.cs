namespace Game;

/// <param name="reason">for the player, when it failed</param>
public readonly record struct AbandonOutcome(bool ok, string? reason = null);
