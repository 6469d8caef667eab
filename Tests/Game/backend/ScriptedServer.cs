using System.Net;
using System.Net.Http;

namespace Tests;

/// <summary>Answers in place of the network what a test has told it, within the frame, and remembers what it was asked.</summary>
sealed class ScriptedServer : HttpMessageHandler
{
    readonly Dictionary<string, Queue<(int Status, string Body)?>> answers = [];

    public ScriptedServer() => Web.AnswerBy(this);

    public List<(string Function, string Body, string Token)> Asked { get; } = [];

    public void Answer<T>(string function, T record) => Answer(function, 200, Wire.Write(record));
    public void Answer(string function, int status, string body = "") => Add(function, (status, body));
    public void KeepSilent(string function) => Add(function, null);

    /// <summary>Answers come in this order; the last one for good.</summary>
    void Add(string function, (int, string)? answer)
    {
        if (!answers.TryGetValue(function, out var queue)) answers[function] = queue = [];
        queue.Enqueue(answer);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        string function = request.RequestUri!.Segments[^1];
        Asked.Add((function, await request.Content!.ReadAsStringAsync(cancellation), request.Headers.Authorization!.Parameter!));
        if (!answers.TryGetValue(function, out var queue)) throw new HttpRequestException("nobody is there");
        var answer = queue.Count > 1 ? queue.Dequeue() : queue.Peek();
        if (answer is not var (status, body)) return await new TaskCompletionSource<HttpResponseMessage>().Task;
        return new((HttpStatusCode)status) { Content = new StringContent(body) };
    }
}
