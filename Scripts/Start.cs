namespace Game;

/// <summary>Where the program hands over to the game.</summary>
public static class Start
{
    public static void Run() => World.LoadScene(ArenaScene.Build);
}
