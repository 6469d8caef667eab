namespace Game;

/// <summary>Systems where a game may install its own new version would do so here. No desktop lets it: there the player fetches it from its page.</summary>
public static class AppUpdater
{
    public static bool IsSupported => false;
    public static bool CanUpdateInApp(string? packageAddress) => IsSupported && WebAddress.IsSafe(packageAddress);
}
