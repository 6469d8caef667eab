namespace Game;

/// <param name="reason">for the player, when it failed</param>
/// <param name="autoCompleted">it was done at once</param>
/// <param name="alreadyCompleted">it can be done only once, and was</param>
public readonly record struct TakeOutcome(bool ok, string? reason = null, bool autoCompleted = false, bool alreadyCompleted = false);
