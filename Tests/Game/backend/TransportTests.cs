namespace Tests;

public class TransportTests : Play
{
    readonly ScriptedServer server = new();

    [Fact]
    public async Task What_is_sent_and_read_has_the_servers_own_names()
    {
        server.Answer("spend-mc", 409, """{"ok":false,"reason_code":"in_flight","new_mc_balance":null,"mc_debited":5.0,"unknown":{}}""");
        var answer = await SupabaseClient.SpendMcAsync("health_potion", "");
        Assert.Equal(new SpendMcResult { reason_code = "in_flight", mc_debited = 5 }, answer);
        Assert.Equal("""{"item_type":"health_potion"}""", server.Asked[0].Body);
    }
}
