using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;

namespace Game;

/// <summary>The only way out to the network. Whatever fails there is an answer with status 0, never an exception.</summary>
public static class Web
{
    const int PATIENCE_SECONDS = 15;

    static HttpClient? network, inPlace;

    /// <summary>Somebody answers in place of the network: the server that the game brings along, or a test.</summary>
    public static bool IsAnsweredHere => inPlace != null;

    public static void AnswerBy(HttpMessageHandler handler) => inPlace = Patient(handler);

    static HttpClient Patient(HttpMessageHandler handler) => new(handler) { Timeout = TimeSpan.FromSeconds(PATIENCE_SECONDS) };

    public static async Task<EdgeFunctionResponse> PostAsync(string address, string json, params (string Name, string Value)[] headers)
    {
        var client = inPlace ?? (network ??= Patient(new BesideFrame { InnerHandler = new SocketsHttpHandler { AllowAutoRedirect = false } }));
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, address)
            {
                Content = new ByteArrayContent(Encoding.UTF8.GetBytes(json)) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } },
            };
            foreach (var (name, value) in headers) request.Headers.TryAddWithoutValidation(name, value);
            using var answer = await client.SendAsync(request);
            return new((long)answer.StatusCode, await answer.Content.ReadAsStringAsync());
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or InvalidOperationException or FormatException)
        {
            Log.Warning($"[Web] no answer: {error.Message}");
            return default;
        }
    }
}
