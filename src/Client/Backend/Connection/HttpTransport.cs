/*
 * Runs web requests on the thread pool and reports their outcome through WebCall objects that the
 * caller gets at once. Get and Post only describe how to build a request; Start builds it, sends
 * it over the shared client and ends the call with Finish or Fail. The certificate callback and
 * the in-flight counter are reached from several threads. Dispose ends the client, so no request
 * should be started after it.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Brakmoor.Shared.Backend;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Client.Backend;

/// <summary>
/// The game's one HTTP client. It follows no redirects and keeps loopback calls away from proxies, as both could leak the key.
/// </summary>
internal sealed class HttpTransport : IDisposable
{
    /// <summary>
    /// 64 &lt;&lt; 20 is 67,108,864 bytes, or 64 MiB. A longer body makes the send throw, and the
    /// call ends in Fail.
    /// </summary>
    private const int MaxResponseLength = 64 << 20;

    private readonly HttpClient _client;
    private readonly string _accountKey;
    private int _callsInFlight;

    /// <param name="serverKeyHash">The hash of the only public key to accept; null for the usual certificate check.</param>
    public HttpTransport(string? serverKeyHash, string accountKey)
    {
        var handler = new SocketsHttpHandler
        {
            AllowAutoRedirect = false,
            UseCookies = false,
            Proxy = new SystemProxyExceptLoopback(),
            AutomaticDecompression = DecompressionMethods.GZip,
        };
        // Runs at a TLS handshake, not at each request, so a reused connection leaves the last
        // verdict in place. With a key hash the key alone decides: the usual errors are not
        // consulted, which lets a self-signed certificate match, and a missing certificate is
        // refused.
        handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, errors) =>
        {
            HasMetWrongServer = serverKeyHash == null
                ? errors != SslPolicyErrors.None
                : certificate is not X509Certificate2 offered || ServerAddress.KeyHashOf(offered) != serverKeyHash;
            return !HasMetWrongServer;
        };

        // The client's own timeout is switched off, so a time limit has to come through the call's
        // cancellation token.
        _client = new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MaxResponseLength };
        _client.DefaultRequestHeaders.CacheControl = new CacheControlHeaderValue { NoCache = true };
        _accountKey = accountKey;
    }

    public bool IsBusy => Volatile.Read(ref _callsInFlight) > 0;

    /// <summary>Whether the server that answered last was refused for its certificate.</summary>
    public bool HasMetWrongServer { get; private set; }

    public WebCall Get(string url) => Start(() => new HttpRequestMessage(HttpMethod.Get, url));

    public WebCall Post(string url, byte[] body) => Start(() =>
    {
        var request = new HttpRequestMessage(HttpMethod.Post, new Uri(url)) { Content = new ByteArrayContent(body) };
        // The key is set on the single request instead of the client's default headers, so Get
        // doesn't carry it and Post does so only for an address that IsSecure accepts.
        if (ServerAddress.IsSecure(request.RequestUri!))
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", _accountKey);

        return request;
    });

    public void Dispose() => _client.Dispose();

    private WebCall Start(Func<HttpRequestMessage> createRequest)
    {
        var call = new WebCall();
        Interlocked.Increment(ref _callsInFlight);
        BackgroundTask.Run(async () =>
        {
            try
            {
                // Building the request inside the try turns a malformed address into a failed
                // call, where it would otherwise throw at the caller.
                using var request = createRequest();
                using var response = await _client.SendAsync(request, call.Cancellation);
                // An HTTP error status such as 404 doesn't throw, so it ends in Finish with its
                // code; Fail is for requests that brought no complete response.
                call.Finish(response.StatusCode, response.ReasonPhrase ?? "", await response.Content.ReadAsByteArrayAsync());
            }
            catch (Exception exception)
            {
                call.Fail(exception.GetBaseException().Message);
            }

            // Reached after success and after a caught failure. It follows Finish or Fail, so
            // IsBusy can still be true for a moment when a call is already done.
            Interlocked.Decrement(ref _callsInFlight);
        });
        return call;
    }

    private sealed class SystemProxyExceptLoopback : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => throw new NotSupportedException(); }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
