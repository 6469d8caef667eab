namespace Game;

/// <summary>The player's own pause, with the way back to the menu. It cannot be opened yet.</summary>
public sealed class PauseMenuUI : Service<PauseMenuUI>;
