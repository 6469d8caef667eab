namespace Game;

/// <summary>Shows the cards of a new level. There is no picture of them yet.</summary>
public sealed class LevelUpUI : Service<LevelUpUI>
{
    public bool IsShowing => false;
}
