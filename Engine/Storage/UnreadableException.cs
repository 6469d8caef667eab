namespace Engine;

/// <summary>What earlier starts have saved is there, but this one can't read it. To go on without it would be to begin anew.</summary>
public sealed class UnreadableException(string path, Exception reason)
    : FatalException($"The game can't read what it has saved, so it ends before anything gets lost. {reason.Message}{Advise(path, reason)}")
{
    static string Advise(string path, Exception reason) => OperatingSystem.IsWindows() || reason is not UnauthorizedAccessException ? "" : $"""


        If the game was once started with sudo, its files belong to root. This makes them yours again:
        sudo chown -R {Environment.UserName} '{Path.GetDirectoryName(path)}'
        """;
}
