namespace Tests;

public class TimeUtilTests
{
    [Fact]
    public void The_server_writes_UTC_and_the_player_reads_his_own_time()
    {
        var here = new DateTime(2024, 5, 6, 13, 7, 8, 9, DateTimeKind.Local);
        string server = TimeUtil.ToIsoUtc(here.ToUniversalTime());
        Assert.EndsWith(":08.009Z", server);
        Assert.Equal("6 May 1:07 pm", TimeUtil.ToLocalDisplay(server, "d MMM h:mm tt"));
        Assert.Equal("6 May 1:07 pm", TimeUtil.ToLocalDisplay(server.TrimEnd('Z'), "d MMM h:mm tt"));
    }

    [Theory]
    [InlineData(null, "")]
    [InlineData("soon", "soon")]
    [InlineData("yesterday, perhaps", "yesterday,")]
    public void What_is_no_date_is_cut_to_the_length_of_a_day(string? server, string told) =>
        Assert.Equal(told, TimeUtil.ToLocalDisplay(server, "d MMM"));
}
