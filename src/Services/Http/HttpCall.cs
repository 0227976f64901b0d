using System.Net;

namespace Brakmoor.Services.Http;

/// <summary>A POST request, read completely.</summary>
/// <param name="Name">The rest of the path after the route's prefix.</param>
/// <param name="AccountKey">The bearer token, or null if there is none.</param>
public sealed record HttpCall(string Name, byte[] Body, string? AccountKey, string ConnectionId = "");

/// <summary>The response to an <see cref="HttpCall"/>.</summary>
public sealed record HttpReply(HttpStatusCode Status, byte[]? Body = null);
