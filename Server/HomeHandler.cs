using System.Net;
using System.Text;

namespace Server;

/// <summary>Leads what the game asks of "the network" to a server in the same process, without a port.</summary>
public sealed class HomeHandler(HomeServer server) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        using var reader = new StreamReader(request.Content?.ReadAsStream(cancellation) ?? Stream.Null, Encoding.UTF8);
        var (status, body) = server.Answer(request.RequestUri!.Segments[^1], request.Headers.Authorization?.Parameter ?? "", reader.ReadToEnd());
        return Task.FromResult(new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(body, Encoding.UTF8, "application/json") });
    }
}
