namespace Game;

/// <summary>Texts that the server may set otherwise. It sets none yet.</summary>
public static class RemoteStrings
{
    public static string Get(string key, string fallback) => fallback;
}
