using System.Net;

namespace Brakmoor.Services.Http;

/// <summary>A POST request, read completely.</summary>
/// <param name="Name">The rest of the path after the route's prefix.</param>
/// <param name="AccountKey">The bearer token, or null if there is none.</param>
/// <param name="Cancellation">Set when nobody waits for the response any more.</param>
public sealed record HttpCall(
    string Name, byte[] Body, string? AccountKey, string ConnectionId = "", CancellationToken Cancellation = default)
{
    public IPAddress? Sender { get; init; }
}

/// <summary>The response to an <see cref="HttpCall"/>.</summary>
public sealed record HttpReply(HttpStatusCode Status, byte[]? Body = null);
