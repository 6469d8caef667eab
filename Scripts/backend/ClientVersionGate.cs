namespace Game;

/// <summary>Keeps a version of the game that the server no longer speaks with from connecting a wallet. It can still be played offline.</summary>
public static class ClientVersionGate
{
    /// <summary>UPDATE REQUIRED is on the screen.</summary>
    public static bool IsModalShown { get; private set; }

    /// <summary>The server has refused this version.</summary>
    public static void TriggerForceUpdate(string? minVersion, string? downloadUrl) { }
}
