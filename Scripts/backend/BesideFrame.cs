using System.Net.Http;

namespace Game;

/// <summary>Keeps the work of asking and answering out of the frame, from the first connection on.</summary>
public sealed class BesideFrame : DelegatingHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
        Task.Run(() => base.SendAsync(request, cancellation), cancellation);
}
