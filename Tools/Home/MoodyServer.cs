using Server;

namespace Tools;

/// <summary>The home server on a bad day: one sees what the game makes of it.</summary>
public sealed class MoodyServer(HomeServer server)
{
    public const string HELP = """
        What it shall do from now on; with a function's name behind it, only there:
          well              answer as it should
          late SECONDS      do what it is asked, and answer later
          never             do what it is asked, and never answer
          garbage           do what it is asked, and answer something else than JSON
          status NUMBER     do nothing, and answer with this status
          refuse CODE       do nothing, for this reason
          payouts           let the next claim of boss rewards fail
        """;

    string mood = "well", value = "", onlyFor = "";

    /// <summary>What is late, comes after so many seconds.</summary>
    public Func<float, Task> Delay { get; init; } = seconds => Task.Delay(TimeSpan.FromSeconds(seconds));

    /// <returns>false when it does not understand, and stays as it is</returns>
    public bool Tell(string line)
    {
        string[] words = [.. line.Split(' ', StringSplitOptions.RemoveEmptyEntries), "", "", ""];
        bool hasValue = words[0] is "late" or "status" or "refuse";
        if (words[0] is not ("well" or "never" or "garbage" or "payouts") && !hasValue) return false;
        if (words[0] is "late" or "status" && !int.TryParse(words[1], out _) || words[0] is "refuse" && words[1] == "") return false;
        if (words[0] == "payouts") server.FailsNextBossPayout = true;
        else (mood, value, onlyFor) = (words[0], hasValue ? words[1] : "", words[hasValue ? 2 : 1]);
        return true;
    }

    /// <returns>a task that never ends when it keeps silent</returns>
    public async Task<(int Status, string Body)> Answer(string function, string token, string body)
    {
        string now = onlyFor == "" || onlyFor == function ? mood : "well";
        if (now == "status") return (int.Parse(value), value == "426" ? """{"reason_code":"client_outdated","min_version":"99.0.0"}""" : "");
        if (now == "refuse") return (value == "session_superseded" ? 401 : 422, $$"""{"ok":false,"status":"rejected","reason_code":"{{value}}"}""");
        var answer = server.Answer(function, token, body);
        if (now == "late") await Delay(int.Parse(value));
        if (now == "never") await Task.Delay(Timeout.Infinite);
        return now == "garbage" ? (200, "<html>It works!") : answer;
    }
}
