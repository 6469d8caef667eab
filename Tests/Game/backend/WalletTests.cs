using Server;

namespace Tests;

public class WalletTests : Play
{
    readonly ScriptedServer server = new();
    readonly WalletManager wallet = World.Add(new WalletManager());
    readonly string folder = Directory.CreateTempSubdirectory("home").FullName;

    protected override void CleanUp() => Directory.Delete(folder, recursive: true);

    void Connect(string address)
    {
        WalletManager.MakeWallet = () => new PaperWallet(address);
        ConnectWallet();
    }

    void SignIn(string address)
    {
        Grant(address);
        Connect(address);
        Assert.True(Until(wallet.AuthenticateAsync()));
    }

    void Grant(string address) =>
        server.Answer("auth-verify", new AuthVerifyResponse { token = $"{address}'s token", expires_at = TimeUtil.NowUnixSeconds() + 7200 });

    [Fact]
    public void A_session_ends_with_its_wallet()
    {
        SignIn("Anna");
        wallet.ApplyConfirmedQuorlDust(5_000_000);
        Connect("Anna");
        Assert.Equal((true, "Anna's token", 5_000_000), (wallet.IsAuthenticated, wallet.AuthToken, wallet.CachedQuorlDust));

        Connect("Berta");
        Assert.Equal((true, false, false, 0), (wallet.IsConnected, wallet.IsAuthenticated, SupabaseClient.HasAuthToken, wallet.CachedQuorlDust));
        SignIn("Berta");
        wallet.EnterLocalMode();
        Assert.Equal((false, false, false), (wallet.IsConnected, wallet.IsAuthenticated, SupabaseClient.HasAuthToken));
    }

    [Fact]
    public void A_sign_in_that_ends_after_the_player_has_left_brings_nobody_back()
    {
        Connect("Anna");
        var late = server.AnswerLater("auth-verify");
        Grant("Berta");
        var (first, second) = (wallet.AuthenticateAsync(), wallet.AuthenticateAsync());
        Assert.Same(first, second);

        wallet.Disconnect();
        Connect("Berta");
        Assert.True(Until(wallet.AuthenticateAsync()));
        late.SetResult((200, """{"token":"Anna's token","expires_at":9999999999}"""));
        Assert.False(Until(first));
        Assert.Equal(("Berta", "Berta's token"), (wallet.WalletAddress, wallet.AuthToken));
    }

    /// <summary>Waits for a player who never answers.</summary>
    sealed class PatientWallet : Wallet
    {
        public override async Task<string?> Login(CancellationToken stop)
        {
            await Task.Delay(Timeout.Infinite, stop);
            return "Anna";
        }

        public override SignedLogin? SignChallenge() => null;
    }

    [Fact]
    public void A_wallet_that_keeps_the_player_waiting_can_be_left()
    {
        WalletManager.MakeWallet = () => new PatientWallet();
        var connection = wallet.ConnectWalletAsync();
        Step(seconds: 1);
        wallet.StopConnecting();
        Assert.False(Until(connection));
        Connect("Berta");
        Assert.Equal("Berta", wallet.WalletAddress);
    }

    [Fact]
    public void A_player_who_signs_in_elsewhere_can_come_back()
    {
        SignIn("Anna");
        bool isTold = false;
        wallet.OnSessionSuperseded += () => isTold = true;
        server.Answer("get-progression", 401, """{"ok":false,"reason_code":"session_superseded"}""");
        Assert.Null(Until(SupabaseClient.GetProgressionAsync()));
        Assert.Equal((true, true, false), (isTold, wallet.IsConnected, wallet.IsAuthenticated));
        Assert.True(Until(wallet.AuthenticateAsync()));
    }

    [Fact]
    public void Playing_offline_is_remembered_and_a_wallet_is_not()
    {
        SignIn("Anna");
        Assert.Equal((true, false, WalletMark.Of("Anna")), Restart());
        World.Find<WalletManager>()!.EnterLocalMode();
        Assert.Equal((false, true, ""), Restart());

        static (bool, bool, string) Restart()
        {
            WalletManager.Instance!.Object.DestroyNow();
            var next = World.Add(new WalletManager());
            return (!next.IsConnected && !next.IsLocalMode, next.IsLocalMode, WalletManager.LastWalletMark);
        }
    }

    [Theory]
    [InlineData("""{"result":{"value":[]}}""", 0, 0)]
    [InlineData("""{"result":{"value":[{"account":{"data":{"parsed":{"info":{"tokenAmount":{"amount":"3000000"}}}}}},{"account":null}]}}""",
        3_000_000, 3_000_000)]
    [InlineData("""{"error":{"code":429,"message":"Too many requests"}}""", -1, 7)]
    [InlineData("<html>", -1, 7)]
    public void A_balance_that_cannot_be_read_is_not_an_empty_one(string answer, long read, long cached)
    {
        SignIn("Anna");
        wallet.ApplyConfirmedQuorlDust(7);
        server.Answer("rpc", 200, answer);
        Assert.Equal(7, Until(wallet.RefreshQuorlBalanceAsync(force: false, Commitment.Finalized)));
        Assert.Equal((read, cached), (Until(wallet.RefreshQuorlBalanceAsync(force: true, Commitment.Finalized)), wallet.CachedQuorlDust));
    }

    [Fact]
    public void A_player_who_declines_is_not_connected_to_another_server()
    {
        Settings.Instance.BACKEND = "https://game.example";
        WalletManager.MakeWallet = () => new PaperWallet("Anna");
        var connection = wallet.ConnectWalletAsync();
        Assert.False(Until(wallet.ConnectWalletAsync()));
        Click("Decline");
        Assert.Equal((false, false, false), (Until(connection), wallet.IsConnected, DisclosureModal.Instance!.IsAcceptedPersistent()));
        connection = wallet.ConnectWalletAsync();
        Click("Accept");
        Assert.Equal((true, true, true), (Until(connection), wallet.IsConnected, DisclosureModal.Instance.IsAcceptedPersistent()));
    }

    /// <summary>With a key that was made here, at the server that the game brings along.</summary>
    [Fact]
    public void A_newcomer_has_an_account_with_one_press()
    {
        Web.AnswerBy(new HomeHandler(new(Path.Combine(folder, "home.json"), () => DateTime.UtcNow)));
        ConnectWallet();
        Assert.True(Until(wallet.AuthenticateAsync()));
        Assert.Equal(wallet.WalletAddress, Until(SupabaseClient.GetProgressionAsync())?.wallet_address);
        Assert.Equal(0, Until(wallet.RefreshQuorlBalanceAsync(force: true, Commitment.Finalized)));

        string address = wallet.WalletAddress;
        wallet.Disconnect();
        ConnectWallet();
        Assert.True(Until(wallet.AuthenticateAsync()));
        Assert.Equal(address, wallet.WalletAddress);
    }

    /// <summary>All three stem from a version that signed with another library.</summary>
    [Fact]
    public void A_wallet_opens_the_same_account_in_every_version()
    {
        const string ADDRESS = "2aTX4UPgLQ2uSmqYwc2QMYhX6LXWdG2uTfXQhPk5435Y";
        const string TEXT = $"ZARN:Ferrun Auth v1\nWallet: {ADDRESS}\nNonce: 00\nTimestamp: 2026-03-01T12:00:00Z";
        byte[] kept = Convert.FromHexString("9F1C0E5B7A3D42688B20C4D5E6F70918233445566778899AABBCCDDEEFF00112");
        string signature = Convert.ToBase64String(Convert.FromHexString(
            "C4FC0FBC6D7F118D5F906B853C8E0FC3F0EBE6F1601B54822B785E16720751CF" + "A401F0F4B0F0C0810C159CA17628898D3037891014A6DE0FDF953BED4385360A"));
        File.WriteAllBytes(Path.Combine(folder, "wallet"), kept);
        Store.Open(Path.Combine(folder, "store.json"));

        var wallet = new InGameWallet();
        Assert.Equal(ADDRESS, Until(wallet.Login(default)));
        var login = wallet.SignChallenge()!;
        Assert.True(WalletKey.HasSigned(ADDRESS, login.Message, login.Signature));
        Assert.True(WalletKey.HasSigned(ADDRESS, TEXT, signature));
        Assert.False(WalletKey.HasSigned(ADDRESS, TEXT + " ", signature));
    }

    sealed class BrokenWallet : Wallet
    {
        public override Task<string?> Login(CancellationToken stop) => throw new DllNotFoundException("a library is missing");
        public override SignedLogin? SignChallenge() => null;
    }

    [Fact]
    public void Why_nobody_can_sign_in_stands_in_the_log()
    {
        List<string> log = [];
        Log.Write = log.Add;
        WalletManager.MakeWallet = () => new BrokenWallet();
        Assert.False(Until(wallet.ConnectWalletAsync()));
        Assert.Contains("a library is missing", Assert.Single(log, line => line.StartsWith("error")));
    }
}
