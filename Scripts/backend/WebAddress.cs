namespace Game;

/// <summary>Addresses that come from outside: nothing else can be asked or opened than a page of the web.</summary>
public static class WebAddress
{
    /// <summary>Encrypted, and complete. Only this machine itself may be spoken to in the clear.</summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Host != "" &&
        (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    /// <summary>Shows the page in the player's browser.</summary>
    /// <returns>false when it is no page, and nothing was opened</returns>
    public static bool Open(string? address)
    {
        if (!IsSafe(address)) return false;
        App.OpenPage(new Uri(address!));
        return true;
    }
}
