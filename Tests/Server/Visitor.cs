using System.Security.Cryptography;
using Server;

namespace Tests;

/// <summary>Somebody with a wallet who deals with the home server, without a game.</summary>
sealed record Visitor(HomeServer Server, Func<DateTime> Now)
{
    readonly WalletKey key = new(RandomNumberGenerator.GetBytes(32));

    public string Token { get; private set; } = "";
    public string Address => key.Address;
    public ProgressionResult Progression => Ask<ProgressionResult>("get-progression");
    public ListContractsResult Guild => Ask<ListContractsResult>("list-contracts");

    /// <summary>In dust, asked for as one asks the chain.</summary>
    public long Balance
    {
        get
        {
            string answer = Send("rpc", $$"""{"jsonrpc":"2.0","id":1,"method":"getTokenAccountsByOwner","params":["{{Address}}",{},{}]}""").Body;
            return long.Parse(answer.Split("\"amount\":\"")[1].Split('"')[0]);
        }
    }

    public AuthVerifyRequest Sign(DateTime time, string? address = null)
    {
        string message = $"ZARN:Ferrun Auth v1\nWallet: {address ?? Address}\nNonce: {Guid.NewGuid():N}\nTimestamp: {time:yyyy-MM-dd'T'HH:mm:ss'Z'}";
        return new() { wallet = address ?? Address, message = message, signature = key.Sign(message) };
    }

    public Visitor SignIn()
    {
        var (status, body) = Server.Answer("auth-verify", "", Wire.Write(Sign(Now())));
        Assert.Equal(200, status);
        Token = Wire.Read<AuthVerifyResponse>(body)!.token;
        return this;
    }

    public T Ask<T>(string function, Request? request = null) where T : class => Wire.Read<T>(Send(function, Wire.Write(request ?? new())).Body)!;
    public (int Status, string Body) Send(string function, string body = "{}") => Server.Answer(function, Token, body);

    public SpendMcResult Buy(string item, string? reference = null) => Ask<SpendMcResult>("spend-mc", new() { item_type = item, reference_id = reference });

    public SubmitExtractResult BringHome(SubmitLedger run, string? id = null)
    {
        var record = new SubmitRequest { wallet_address = Address, run_id = id ?? Guid.NewGuid().ToString(), ledger = run };
        return Wire.Read<SubmitExtractResult>(Send("submit-extract", Wire.Write(record)).Body)!;
    }

    /// <summary>As most runs of a beginner go: through the first boss and home.</summary>
    public SubmitLedger Run(int cores = 300, bool extracted = true, int slimes = 40, int splitters = 23, int sporekin = 17, int bosses = 1, int level = 9)
    {
        var before = Progression;
        return new()
        {
            extracted = extracted, cores_claimed = cores, run_level = level, wave_reached = 5 * bosses, utc_end_time = $"{Now():yyyy-MM-dd'T'HH:mm:ss.fff'Z'}",
            post_run_inventory = [.. before.inventory.Select(it => new SubmitInventoryEntry { item = it.item, count = it.count, location = it.location })],
            kills =
            [
                .. Kills(slimes, type: 1), .. Kills(sporekin, type: 3), .. Kills(splitters, type: 4),
                .. Enumerable.Range(1, bosses).Select(i => new KillEvent { enemy_type_id = 5, wave = 5 * i }),
            ],
            wave_events = [.. Enumerable.Range(1, 5 * bosses).Select(wave => new SubmitWaveEvent { wave_number = wave, transition = "completed" })],
        };

        static IEnumerable<KillEvent> Kills(int count, int type) => Enumerable.Range(0, count).Select(_ => new KillEvent { enemy_type_id = type, wave = 1 });
    }
}
