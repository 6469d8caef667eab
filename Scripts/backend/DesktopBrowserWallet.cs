using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game;

/// <summary>
/// The wallet that lives in the player's browser. A page there lets it sign, and hands the signature to a port that only this
/// machine can reach, and only while the game waits for it. It signs nothing else.
/// </summary>
public sealed class DesktopBrowserWallet : Wallet
{
    const int TimeoutSeconds = 300, ReadBufferBytes = 8192;
    const int SPEAK_SECONDS = 2;            // browsers open connections to spare, and keep silent on them

    SignedLogin? lastLogin;

    public override SignedLogin? SignChallenge() => lastLogin;
    public override void ForgetSignature() => lastLogin = null;

    public override async Task<string?> Login(CancellationToken stop)
    {
        string nonce = MakeNonce(), timestamp = MakeTimestamp(), token = MakeNonce();
        using var waiting = CancellationTokenSource.CreateLinkedTokenSource(stop);
        waiting.CancelAfter(TimeSpan.FromSeconds(TimeoutSeconds));
        using var listener = new TcpListener(IPAddress.Loopback, port: 0);
        listener.Start();
        int port = ((IPEndPoint)listener.LocalEndpoint).Port;
        if (!WebAddress.Open($"{Settings.Instance.LINK_PAGE_URL}?port={port}&token={token}&nonce={nonce}&ts={Uri.EscapeDataString(timestamp)}&cluster=devnet"))
        {
            Log.Error("[DesktopBrowserWallet] the settings name no page on which a wallet could sign");
            return null;
        }
        lastLogin = await WaitForReply(listener, ReadLogin, waiting.Token);
        return lastLogin?.Address;

        SignedLogin? ReadLogin(string requestLine) =>
            ParseReply(requestLine, token) is { } reply && reply.Message == BuildChallenge(reply.Address, nonce, timestamp) ? reply : null;
    }

    /// <summary>Hears everybody who calls, until one brings what was asked for.</summary>
    static async Task<SignedLogin?> WaitForReply(TcpListener listener, Func<string, SignedLogin?> read, CancellationToken stop)
    {
        var login = new TaskCompletionSource<SignedLogin?>();
        using var end = stop.Register(() => login.TrySetResult(null));
        while (true)
        {
            var caller = listener.AcceptTcpClientAsync(stop).AsTask();
            if (await Task.WhenAny(caller, login.Task) != caller || !caller.IsCompletedSuccessfully) return await login.Task;
            Hear(await caller, read, login).GoOn();
        }
    }

    static async Task Hear(TcpClient caller, Func<string, SignedLogin?> read, TaskCompletionSource<SignedLogin?> login)
    {
        using var connection = caller;
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(SPEAK_SECONDS));
        try
        {
            var stream = caller.GetStream();
            string requestLine = await ReadRequestLine(stream, patience.Token);
            if (requestLine == "") return;
            var found = read(requestLine);
            if (found != null) login.TrySetResult(found);
            await WriteResponse(stream, found != null, patience.Token);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            Log.Info($"[DesktopBrowserWallet] a connection said nothing: {error.Message}");
        }
    }

    /// <summary>It may come in pieces.</summary>
    static async Task<string> ReadRequestLine(NetworkStream stream, CancellationToken patience)
    {
        byte[] buffer = new byte[ReadBufferBytes];
        int length = 0, end = -1;
        while (end < 0 && length < buffer.Length)
        {
            int more = await stream.ReadAsync(buffer.AsMemory(length), patience);
            if (more == 0) break;
            length += more;
            end = buffer.AsSpan(0, length).IndexOf((byte)'\r');
        }
        return Encoding.UTF8.GetString(buffer, 0, end < 0 ? length : end);
    }

    /// <returns>null when anything is missing, or somebody else sent it</returns>
    static SignedLogin? ParseReply(string requestLine, string expectedToken)
    {
        int start = requestLine.IndexOf('?') + 1;
        if (start == 0) return null;
        Dictionary<string, string> values = [];
        foreach (string piece in requestLine[start..].Split(' ')[0].Split('&'))
            if (piece.IndexOf('=') is > 0 and var equals) values[piece[..equals]] = Uri.UnescapeDataString(piece[(equals + 1)..]);
        if (Get("token") != expectedToken) return null;
        return Get("addr") is { Length: > 0 } address && Get("msg") is { Length: > 0 } message && Get("sig") is { Length: > 0 } signature
            ? new(address, message, signature) : null;

        string? Get(string name) => values.GetValueOrDefault(name);
    }

    static async Task WriteResponse(NetworkStream stream, bool isLogin, CancellationToken patience)
    {
        var it = isLogin
            ? (Status: "200 OK", Title: "Signed in", Color: "#4ade80",
                Heading: "Wallet connected", Advice: "You can close this tab and go back to ZARN: Ferrun.")
            : (Status: "400 Bad Request", Title: "Not signed in", Color: "#fca5a5",
                Heading: "That did not come from the game", Advice: "Start the sign-in from ZARN: Ferrun and try again.");
        byte[] page = Encoding.UTF8.GetBytes($"""
            <!doctype html><html lang="en"><meta charset="utf-8"><title>{it.Title}</title>
            <body style="background:#060e07;color:#f0fdf4;font:16px/1.6 system-ui,sans-serif;
            display:grid;place-content:center;height:100vh;margin:0;text-align:center">
            <h1 style="color:{it.Color}">{it.Heading}</h1><p>{it.Advice}</p></body></html>
            """);
        string head = $"HTTP/1.1 {it.Status}\r\nContent-Type: text/html; charset=utf-8\r\nContent-Length: {page.Length}\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. page], patience);
    }
}
