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

    public HttpHomeTests()
    {
        server = new(new(Path.Combine(folder, "home.json"), () => TimeUtil.UtcNow));
        home = new(server, FindFreePort());
        (Settings.Instance.BACKEND, Settings.Instance.SUPABASE_ANON_KEY) = (home.Address, "dev");
    }

    protected override void CleanUp()
    {
        home.Dispose();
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
}
