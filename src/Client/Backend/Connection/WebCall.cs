using System.Collections;
using System.Net;

namespace Brakmoor.Client.Backend;

/// <summary>An HTTP call that runs in the background. Poll <see cref="IsDone"/>, or yield <see cref="WaitFor"/> in a routine.</summary>
public sealed class WebCall
{
    private readonly CancellationTokenSource _cancellation = new();
    private volatile bool _isDone;

    public bool IsDone => _isDone;

    /// <summary>Why no response arrived; null if one did, whatever its status.</summary>
    public string? Error { get; private set; }

    public HttpStatusCode StatusCode { get; private set; }

    public string StatusText { get; private set; } = "";

    public byte[] Body { get; private set; } = [];

    public bool IsOk => IsDone && StatusCode == HttpStatusCode.OK;

    /// <summary>For the log, when the call is not <see cref="IsOk"/>.</summary>
    public string Problem => IsDone && !_cancellation.IsCancellationRequested ? Error ?? $"{(int)StatusCode} {StatusText}" : "Timed out";

    internal CancellationToken Cancellation => _cancellation.Token;

    public void Abort()
    {
        if (!IsDone)
            _ = _cancellation.CancelAsync();
    }

    /// <summary>Waits until the call is done, or aborts it after this many real seconds.</summary>
    public IEnumerator WaitFor(float seconds)
    {
        var clock = ContainerHolder.World.Clock;
        double deadline = clock.RealNow + seconds;
        while (!IsDone && clock.RealNow < deadline)
            yield return null;

        Abort();
    }

    internal void Finish(HttpStatusCode statusCode, string statusText, byte[] body)
    {
        StatusCode = statusCode;
        StatusText = statusText;
        Body = body;
        _isDone = true;
    }

    internal void Fail(string error)
    {
        Error = error;
        _isDone = true;
    }
}
