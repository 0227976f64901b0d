namespace Brakmoor.Services.Http;

/// <summary>What the HTTP server serves: files for GET, and a handler for each path prefix for POST.</summary>
internal sealed class HttpRoutes(PublicFiles files)
{
    private readonly List<(string Prefix, Func<HttpCall, Task<HttpReply>> Handler)> _posts = [];

    public PublicFiles Files => files;

    /// <summary>Whether an account key has logged in before. Those of strangers may send little.</summary>
    public Func<string?, bool> IsKnownKey { get; set; } = _ => false;

    /// <summary>Call it before the server opens. Handlers run concurrently on pool threads; an exception becomes status 503.</summary>
    public void MapPost(string prefix, Func<HttpCall, Task<HttpReply>> handler) => _posts.Add((prefix, handler));

    public (string Prefix, Func<HttpCall, Task<HttpReply>> Handler)? FindPost(string path)
    {
        int index = _posts.FindIndex(route => path.StartsWith(route.Prefix, StringComparison.Ordinal));
        return index < 0 ? null : _posts[index];
    }
}
