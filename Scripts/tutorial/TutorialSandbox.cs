namespace Game;

/// <summary>Takes back what the tour has only lent.</summary>
public static class TutorialSandbox
{
    public static void TearDown()
    {
        PlayerStats.Instance?.RevertSandboxPoint();
        PlayerStats.Instance?.ClearTutorialDisplayLevels();
    }
}
