using System.Net;
using System.Text;

namespace Tools;

/// <summary>A home server behind http, which nobody but this machine reaches.</summary>
public sealed class HttpHome : IDisposable
{
    const int LONGEST = 16 << 20;           // bytes that it listens to; the record of a long run has one million

    readonly HttpListener listener = new();
    readonly MoodyServer server;
    readonly LinkPage page = new();

    public HttpHome(MoodyServer server, int port)
    {
        this.server = server;
        Address = $"http://127.0.0.1:{port}";
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        Task.Run(Hear);
    }

    public string Address { get; }

    /// <summary>Until the program is stopped; what is typed changes its mood.</summary>
    public static int Run(int port)
    {
        string folder = Path.Combine(Path.GetTempPath(), "guardian-server");
        if (!Store.Open(Path.Combine(folder, "store.json")))
        {
            Console.Error.WriteLine("Another server keeps these accounts already.");
            return 1;
        }
        var server = new MoodyServer(new(Path.Combine(folder, "home.json"), () => TimeUtil.UtcNow));
        using var home = new HttpHome(server, port);
        Console.WriteLine($$"""
            {{home.Address}}

            With this in Content/Settings.json, the game asks here:
              "BACKEND": "{{home.Address}}", "SUPABASE_ANON_KEY": "dev", "RPC_URL": "{{home.Address}}/rpc", "LINK_PAGE_URL": "{{home.Address}}{{LinkPage.PATH}}"

            {{MoodyServer.HELP}}
            """);
        while (Console.ReadLine() is { } line) Console.WriteLine(server.Tell(line) ? "It does." : MoodyServer.HELP);
        Thread.Sleep(Timeout.Infinite);         // nobody types, where it runs in the background
        return 0;
    }

    public void Dispose() => listener.Close();

    async Task Hear()
    {
        while (listener.IsListening)
            try { Answer(await listener.GetContextAsync()); }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { return; }        // closed
    }

    async void Answer(HttpListenerContext call)
    {
        using var reader = new StreamReader(call.Request.InputStream, Encoding.UTF8);
        try
        {
            if (call.Request.ContentLength64 is < 0 or > LONGEST)
            {
                call.Response.StatusCode = 413;
                call.Response.Close();
                return;
            }
            string body = await reader.ReadToEndAsync(), name = call.Request.Url!.Segments[^1];
            if (call.Request.Url.AbsolutePath == LinkPage.PATH && page.Sign(call.Request.QueryString) is { } reply) call.Response.Redirect(reply);
            else if (call.Request.HttpMethod == "POST")
            {
                string token = call.Request.Headers["Authorization"]?.Replace("Bearer ", "") ?? "";
                (call.Response.StatusCode, string text) = await Task.Run(() => server.Answer(name, token, body));
                byte[] answer = Encoding.UTF8.GetBytes(text);
                (call.Response.ContentType, call.Response.ContentLength64) = ("application/json", answer.Length);
                await call.Response.OutputStream.WriteAsync(answer);
            }
            else call.Response.StatusCode = 404;
            call.Response.Close();
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or IOException)
        {
            Log.Info($"[HttpHome] the caller has hung up: {error.Message}");
        }
    }
}
