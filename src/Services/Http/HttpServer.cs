using System.IO.Compression;
using System.Net;
using System.Security.Cryptography.X509Certificates;
using Brakmoor.Services.Hosting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Brakmoor.Services.Http;

/// <summary>The web server. It listens from construction to disposal, under TLS when the services run alone.</summary>
internal sealed class HttpServer : IDisposable
{
    /// <summary>Twice the largest profile, which comes with each batch of commands.</summary>
    private const int MaxBodyLength = 1 << 20;

    /// <summary>A first login has 200 bytes.</summary>
    private const int MaxLengthFromStrangers = 4096;

    private const int MaxPieceLength = 64 * 1024;

    /// <summary>
    /// After the tables have changed, each login brings them (290 kB). With many games on slow lines, <see cref="RequestMemory"/> would close
    /// their connections again and again. Compressed, such a response fits into its connection's buffer.
    /// </summary>
    private const int MinCompressedLength = 64 * 1024;

    private const string BearerPrefix = "Bearer ";

    private const string Gzip = "gzip";

    private static readonly TimeSpan ShutdownTimeout = TimeSpan.FromSeconds(2);

    /// <summary>How long a client may be silent during the TLS handshake or in the middle of a request's headers.</summary>
    private static readonly TimeSpan MaxSilence = TimeSpan.FromSeconds(5);

    /// <summary>For a whole body. The game itself gives up after fifteen seconds.</summary>
    private static readonly TimeSpan MaxUploadTime = TimeSpan.FromMinutes(1);

    private readonly RequestMemory _memory = new();
    private readonly HttpConnections _connections = new(ConnectionLimit.PerPort);
    private readonly HttpRoutes _routes;
    private readonly ClientLog _log;
    private readonly X509Certificate2? _certificate;
    private readonly WebApplication _server;
    private readonly bool _isOnAllInterfaces;

    public HttpServer(ServicesOptions options, HttpRoutes routes)
    {
        _routes = routes;
        _log = new ClientLog(options.Logger, options.Time);
        _certificate = options.IsStandalone ? ServerCertificate.LoadOrCreate(options.DataFolder, options.Time) : null;
        _server = Build(new IPEndPoint(options.BindAddress, options.HttpPort));
        _isOnAllInterfaces = options.BindAddress.Equals(IPAddress.Any) || options.BindAddress.Equals(IPAddress.IPv6Any);
    }

    /// <summary>Starts to listen, and returns an address for each network. The routes must not change after this.</summary>
    public IReadOnlyList<ServerAddress> Open()
    {
        _server.Start();
        var bound = new Uri(_server.Urls.Single());
        string? keyHash = _certificate == null ? null : ServerAddress.KeyHashOf(_certificate);
        var hosts = _isOnAllInterfaces ? OwnAddresses.Find().Select(address => $"{new IPEndPoint(address, bound.Port)}") : [bound.Authority];
        return [.. hosts.Select(host => new ServerAddress($"{bound.Scheme}://{host}", keyHash))];
    }

    public void Dispose()
    {
        _server.StopAsync(ShutdownTimeout).GetAwaiter().GetResult();
        ((IDisposable)_server).Dispose();
        _certificate?.Dispose();
    }

    // The empty builder reads no settings from files or the environment.
    private WebApplication Build(IPEndPoint endPoint)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddSingleton<IHostLifetime, OwnerLifetime>();
        builder.Services.AddSingleton<IConnectionListenerFactory>(_connections);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = MaxBodyLength;
            kestrel.Limits.RequestHeadersTimeout = MaxSilence;
            kestrel.Listen(endPoint, listener =>
            {
                listener.Protocols = HttpProtocols.Http1;
                if (_certificate != null)
                    listener.UseHttps(_certificate, https => https.HandshakeTimeout = MaxSilence);
            });
        });

        var server = builder.Build();
        server.Run(Serve);
        return server;
    }

    private async Task Serve(HttpContext context)
    {
        _connections.NoteRequest(context.Connection.Id);
        using var memory = _memory.Register(context);
        try
        {
            if (context.Request.Method == "GET" && _routes.Files.Find(context.Request.Path.Value ?? "") is { } file)
                await Send(file, context, memory);
            else
                await Send(await Answer(context.Request, memory), context, memory);
        }
        catch (OperationCanceledException)
        {
            context.Abort();
        }
    }

    /// <summary>Reads and sends a file in pieces. In between it is closed, so that slow clients hold neither memory nor file handles.</summary>
    private static async Task Send(FileInfo file, HttpContext context, RequestMemory.Share memory)
    {
        long length = file.Length;
        byte[] piece = new byte[Math.Min(length, MaxPieceLength)];
        memory.Take(piece.Length);
        context.Response.ContentLength = length;
        for (long sent = 0; sent < length; sent += piece.Length)
        {
            var part = piece.AsMemory(0, (int)Math.Min(piece.Length, length - sent));
            using (var stream = file.OpenRead())
            {
                stream.Position = sent;
                await stream.ReadExactlyAsync(part, context.RequestAborted);
            }

            await context.Response.Body.WriteAsync(part, context.RequestAborted);
        }
    }

    private static async Task Send(HttpReply reply, HttpContext context, RequestMemory.Share memory)
    {
        byte[] body = reply.Body ?? [];
        if (body.Length >= MinCompressedLength && context.Request.Headers.AcceptEncoding.ToString().Contains(Gzip, StringComparison.Ordinal))
        {
            body = Compress(body);
            context.Response.Headers.ContentEncoding = Gzip;
        }

        memory.Take(body.Length);
        context.Response.StatusCode = (int)reply.Status;
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body, context.RequestAborted);
    }

    private static byte[] Compress(byte[] body)
    {
        using var compressed = new MemoryStream();
        using (var gzip = new GZipStream(compressed, CompressionLevel.Fastest))
            gzip.Write(body);

        return compressed.ToArray();
    }

    private async Task<HttpReply> Answer(HttpRequest request, RequestMemory.Share memory) => request.Method switch
    {
        // The root is an empty page, which serves as a ping.
        "GET" => new HttpReply(request.Path == "/" ? HttpStatusCode.OK : HttpStatusCode.NotFound),
        "POST" => await Post(request, memory),
        _ => new HttpReply(HttpStatusCode.MethodNotAllowed),
    };

    private async Task<HttpReply> Post(HttpRequest request, RequestMemory.Share memory)
    {
        string path = request.Path.Value ?? "";
        if (_routes.FindPost(path) is not var (prefix, handler))
            return new HttpReply(HttpStatusCode.NotFound);

        if (request.ContentLength is not { } length)
            return new HttpReply(HttpStatusCode.LengthRequired);

        if (length > MaxBodyLength)
            return new HttpReply(HttpStatusCode.RequestEntityTooLarge);

        string authorization = request.Headers.Authorization.ToString();
        string? accountKey = authorization.StartsWith(BearerPrefix, StringComparison.Ordinal) ? authorization[BearerPrefix.Length..] : null;
        bool isWelcome = length <= MaxLengthFromStrangers || _routes.IsKnownKey(accountKey);
        byte[] body = isWelcome ? await Read(request, (int)length, memory) : [];
        var context = request.HttpContext;
        var sender = context.Connection.RemoteIpAddress;
        try
        {
            return await handler(
                new HttpCall(path[prefix.Length..], body, accountKey, context.Connection.Id, context.RequestAborted) { Sender = sender });
        }
        catch (Exception exception)
        {
            _log.For(sender, exception.Message)?.LogError($"A request to {prefix} failed: {exception}");
            return new HttpReply(HttpStatusCode.ServiceUnavailable);
        }
    }

    private static async Task<byte[]> Read(HttpRequest request, int length, RequestMemory.Share memory)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(request.HttpContext.RequestAborted);
        limit.CancelAfter(MaxUploadTime);

        // Grows with what has arrived, because whoever announces a megabyte need not send it.
        byte[] body = [];
        while (body.Length < length)
        {
            int arrived = body.Length;
            Array.Resize(ref body, Math.Min(length, Math.Max(2 * arrived, MaxLengthFromStrangers)));
            memory.Take(body.Length - arrived);
            await request.Body.ReadExactlyAsync(body.AsMemory(arrived), limit.Token);
        }

        return body;
    }

    /// <summary>Replaces the default lifetime, which would take Ctrl+C and SIGTERM away from the program that owns the server.</summary>
    private sealed class OwnerLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
