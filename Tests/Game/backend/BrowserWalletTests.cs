using System.Net.Http;
using System.Net.Sockets;
using System.Text;

namespace Tests;

/// <summary>A browser of the test's own opens the page on which the player signs.</summary>
public class BrowserWalletTests : Play
{
    readonly ScriptedServer server = new();
    readonly WalletManager wallet = World.Add(new WalletManager());
    readonly HttpClient browser = new();
    Dictionary<string, string> asked = [];

    public BrowserWalletTests()
    {
        Settings.Instance.BACKEND = "https://game.example";
        Settings.Instance.SUPABASE_ANON_KEY = "key";
        Settings.Instance.LINK_PAGE_URL = "https://link.example/";
        App.OpenPage = page => asked = page.Query[1..].Split('&').Select(piece => piece.Split('='))
            .ToDictionary(piece => piece[0], piece => Uri.UnescapeDataString(piece[1]));
    }

    protected override void CleanUp() => browser.Dispose();

    /// <summary>Agrees to the disclosure; after that, the page is open.</summary>
    Task<bool> Connect()
    {
        var connection = wallet.ConnectWalletAsync();
        Assert.Empty(asked);
        Click("Accept");
        Step();
        Assert.Equal("devnet", asked["cluster"]);
        return connection;
    }

    /// <summary>What the page sends to the game, and what the player then reads in his browser.</summary>
    string Send(string? token = null, string? nonce = null, string message = "ZARN:Ferrun Auth v1\nWallet: Anna\nNonce: {0}\nTimestamp: {1}")
    {
        string signed = Uri.EscapeDataString(string.Format(message, nonce ?? asked["nonce"], asked["ts"]));
        return Get($"/?token={token ?? asked["token"]}&addr=Anna&sig=c2lnbmF0dXJl%2B%2F%3D&msg={signed}");
    }

    string Get(string path) => Until(Until(browser.GetAsync($"http://127.0.0.1:{asked["port"]}{path}")).Content.ReadAsStringAsync());

    TcpClient Call() => new("127.0.0.1", int.Parse(asked["port"]));

    [Fact]
    public void Only_the_page_that_the_game_has_opened_can_sign_the_player_in()
    {
        var connection = Connect();
        using var silent = Call();
        using (var broken = Call()) broken.Client.Close(timeout: 0);           // resets the connection
        foreach (string answer in (string[])[Get("/favicon.ico"), Send(token: "guessed"), Send(nonce: "of another day"), Send(message: "")])
            Assert.Contains("That did not come from the game", answer);
        Assert.False(connection.IsCompleted);

        Assert.Contains("Wallet connected", Send());
        Assert.True(Until(connection));
        Assert.Equal("Anna", wallet.WalletAddress);
        Assert.Throws<SocketException>(Call);
    }

    [Fact]
    public void A_request_line_may_come_in_pieces()
    {
        var connection = Connect();
        using var page = Call();
        string message = Uri.EscapeDataString($"ZARN:Ferrun Auth v1\nWallet: Anna\nNonce: {asked["nonce"]}\nTimestamp: {asked["ts"]}");
        foreach (string piece in (string[])["GET /?token=", asked["token"], "&addr=Anna&sig=s&msg=" + message, " HTTP/1.1\r\n"])
        {
            page.Client.Send(Encoding.ASCII.GetBytes(piece));
            Step(0.1f);
        }
        Assert.True(Until(connection));
    }

    [Fact]
    public void A_signature_opens_one_session_only()
    {
        var connection = Connect();
        Send();
        Assert.True(Until(connection));
        server.Answer("auth-verify", 500);
        Assert.False(Until(wallet.AuthenticateAsync()));

        server.Answer("auth-verify", new AuthVerifyResponse { token = "token" });
        Assert.False(Until(wallet.AuthenticateAsync()));                         // the answer before, once more
        Assert.True(Until(wallet.AuthenticateAsync()));
        Assert.False(Until(wallet.AuthenticateAsync()));
        Assert.Equal(3, server.AskedFor("auth-verify").Count());
        Assert.Contains("c2lnbmF0dXJl+/=", server.AskedFor("auth-verify").First());
    }

    [Fact]
    public void A_player_who_has_closed_the_page_need_not_wait()
    {
        var connection = Connect();
        wallet.EnterLocalMode();
        Assert.False(Until(connection));
        Assert.Equal((false, true), (wallet.IsConnecting, wallet.IsLocalMode));
    }
}
