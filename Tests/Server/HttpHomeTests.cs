using System.Net;
using System.Net.Sockets;
using Tools;

namespace Tests;

/// <summary>The home server as a developer starts it: behind http, and moody.</summary>
public sealed class HttpHomeTests : Play
{
    readonly string folder = Directory.CreateTempSubdirectory("home").FullName;
    readonly MoodyServer server;
    readonly HttpHome home;
    readonly HttpClient browser = new();

    public HttpHomeTests()
    {
        server = new(new(Path.Combine(folder, "home.json"), () => TimeUtil.UtcNow));
        home = new(server, FindFreePort());
        (Settings.Instance.BACKEND, Settings.Instance.SUPABASE_ANON_KEY) = (home.Address, "dev");
    }

    protected override void CleanUp()
    {
        home.Dispose();
        browser.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static int FindFreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, port: 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    [Theory]
    [InlineData("well",                    "1000", 401)]
    [InlineData("status 503 game-config",  null,   401)]
    [InlineData("garbage game-config",     null,   401)]
    [InlineData("refuse flood get-payouts", "1000", 422)]
    [InlineData("late soon",               "1000", 401)]        // it does not understand
    public void It_answers_as_it_is_told_to(string mood, string? rate, int payouts)
    {
        Assert.Equal(mood != "late soon", server.Tell(mood));
        Assert.Equal(rate, Until(SupabaseClient.GetGameConfigAsync())?.GetValueOrDefault("core_to_quorl_rate"));
        Assert.Equal(payouts, Until(SupabaseClient.CallEdgeFunctionDetailedAsync("get-payouts", "{}", useAuth: true)).statusCode);
    }

    [Fact]
    public void It_does_not_listen_to_what_may_never_end()
    {
        using var question = new HttpRequestMessage(HttpMethod.Post, home.Address + "/game-config") { Content = new StringContent("{}") };
        question.Headers.TransferEncodingChunked = true;
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, Until(browser.SendAsync(question)).StatusCode);
    }

    [Fact]
    public void The_game_does_not_either()
    {
        using var babbler = new HttpListener();
        string address = $"http://127.0.0.1:{FindFreePort()}/";
        babbler.Prefixes.Add(address);
        babbler.Start();
        int told = 0;
        Task.Run(async () =>
        {
            var call = await babbler.GetContextAsync();
            for (; ; told++) await call.Response.OutputStream.WriteAsync(new byte[1 << 20]);
        });
        Assert.Equal(0, Until(Web.PostAsync(address, "{}")).statusCode);
        Assert.InRange(told, 1, 50);
    }

    /// <summary>Starts the program, on whatever the last start has left, and signs in with the browser.</summary>
    void Begin()
    {
        Store.Open(Path.Combine(folder, "store.json"));
        (Settings.Instance.BACKEND, Settings.Instance.SUPABASE_ANON_KEY) = (home.Address, "dev");
        (Settings.Instance.RPC_URL, Settings.Instance.LINK_PAGE_URL) = (home.Address + "/rpc", home.Address + LinkPage.PATH);
        Start.Run();
        Step();
        World.Add(new MainMenuUI());
        Step();
        App.OpenPage = page => browser.GetAsync(page);
        var connection = WalletManager.Instance!.ConnectWalletAsync();
        Click("Accept");
        Assert.True(Until(connection));
        Assert.True(Until(WalletManager.Instance.AuthenticateAsync()));
    }

    /// <summary>Each day is bad in another way; two of them lose the answer to what was done.</summary>
    [Fact]
    public void Runs_of_five_bad_days_are_credited_once()
    {
        Begin();
        foreach (string mood in (string[])["status 500", "status 401", "status 422", "garbage", "garbage submit-extract"])
        {
            server.Tell(mood);
            GameManager.Instance!.StartRun(0, isContinue: false, skipBossAtEntry: false);
            Step(seconds: 1.2f);
            ResourceManager.Instance!.AddCores(200);
            PlayerHealth.Local!.TakeDamage(10_000);
            Until(SupabaseClient.GetPayoutsAsync());
        }
        BeginAnew();                // what was still on its way is forgotten with the program

        server.Tell("well");
        Begin();
        StepUntil(() => MetaProgression.Instance!.permanentCores == 500 && RunLedger.GetPending(WalletManager.Instance!.WalletAddress).Length == 0);
        Assert.Equal(500, Until(SupabaseClient.GetProgressionAsync())!.total_mc_balance);
        Assert.Equal(5, Until(SupabaseClient.GetRunHistoryAsync())!.runs.Length);
    }

    static void StepUntil(Func<bool> isThere)
    {
        for (int tries = 0; !isThere(); tries++)
        {
            Assert.True(tries < 60_000, "It never comes");           // a busy machine takes its time to answer
            Step();
            Thread.Sleep(1);
        }
    }
}
