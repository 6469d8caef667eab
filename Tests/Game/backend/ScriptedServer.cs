using System.Net;
using System.Net.Http;

namespace Tests;

/// <summary>Answers in place of the network what a test has told it, within the frame, and remembers what it was asked.</summary>
sealed class ScriptedServer : HttpMessageHandler
{
    readonly Dictionary<string, Queue<Task<(int Status, string Body)>>> answers = [];

    Task<(int Status, string Body)>? common;

    public ScriptedServer() => Web.AnswerBy(this);

    /// <summary>Without the balance, which the chain is asked for.</summary>
    public List<(string Function, string Body, string Token)> Asked { get; } = [];

    public IEnumerable<string> AskedFor(string function) => Asked.Where(question => question.Function == function).Select(question => question.Body);

    public void Answer<T>(string function, T record) => Answer(function, 200, Wire.Write(record));
    public void Answer(string function, int status, string body = "") => Add(function, Task.FromResult((status, body)));

    /// <summary>Keeps silent until the test has the answer.</summary>
    public TaskCompletionSource<(int Status, string Body)> AnswerLater(string function)
    {
        var answer = new TaskCompletionSource<(int, string)>();
        Add(function, answer.Task);
        return answer;
    }

    /// <summary>To whatever has no answer of its own.</summary>
    public void AnswerAll(int status, string body) => AnswerAll(Task.FromResult((status, body)));
    public void AnswerAll(Task<(int Status, string Body)> answer) => common = answer;

    /// <summary>Answers come in this order; the last one for good.</summary>
    void Add(string function, Task<(int, string)> answer)
    {
        if (!answers.TryGetValue(function, out var queue)) answers[function] = queue = [];
        queue.Enqueue(answer);
    }

    public void KeepSilent(string function) => AnswerLater(function);

    /// <summary>From now on nobody is there.</summary>
    public void Leave() => answers.Clear();

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        string function = request.RequestUri!.Segments[^1];
        if (function != "rpc") Asked.Add((function, await request.Content!.ReadAsStringAsync(cancellation), request.Headers.Authorization?.Parameter ?? ""));
        var answer = !answers.TryGetValue(function, out var queue) ? common : queue.Count > 1 ? queue.Dequeue() : queue.Peek();
        var (status, body) = await (answer ?? throw new HttpRequestException("nobody is there"));
        return new((HttpStatusCode)status) { Content = new StringContent(body) };
    }
}
