using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;

namespace Game;

/// <summary>The only way out to the network. Whatever fails there is an answer with status 0, never an exception.</summary>
public static class Web
{
    const float PATIENCE = 15;          // seconds
    const int LONGEST = 16 << 20;       // bytes of an answer: an endless one would fill the memory

    static HttpMessageInvoker? network, inPlace;
    static string lastFailure = "";

    /// <summary>Somebody answers in place of the network: the server that the game brings along, or a test.</summary>
    public static bool IsAnsweredHere => inPlace != null;

    public static void AnswerBy(HttpMessageHandler handler) => inPlace = new(handler);

    static HttpClient Connect() => new(new BesideFrame { InnerHandler = new SocketsHttpHandler { AllowAutoRedirect = false } })
    {
        Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LONGEST,
    };

    public static async Task<EdgeFunctionResponse> PostAsync(string address, string json, params (string Name, string Value)[] headers)
    {
        using var stop = new CancellationTokenSource();
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, address)
            {
                Content = new ByteArrayContent(Encoding.UTF8.GetBytes(json)) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } },
            };
            foreach (var (name, value) in headers) request.Headers.TryAddWithoutValidation(name, value);
            var answering = (inPlace ?? (network ??= Connect())).SendAsync(request, stop.Token);
            if (await Task.WhenAny(answering, Time.RealDelay(PATIENCE)) == answering)
            {
                using var answer = await answering;
                return new((long)answer.StatusCode, await answer.Content.ReadAsStringAsync());
            }
            stop.Cancel();
            Tell("it takes too long");
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or InvalidOperationException or FormatException)
        {
            Tell(error.Message);
        }
        return default;
    }

    /// <summary>Not the same failure again and again, as long as the player is offline.</summary>
    static void Tell(string failure)
    {
        if (failure != lastFailure) Log.Warning($"[Web] no answer: {lastFailure = failure}");
    }
}
