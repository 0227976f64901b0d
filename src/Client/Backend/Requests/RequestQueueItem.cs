using Brakmoor.Client.Backend;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>One request in the <see cref="RequestQueue"/>. Its times are real seconds since the start.</summary>
public sealed class RequestQueueItem
{
    public string Method { get; init; } = "";

    /// <summary>Null for a request that was queued with a ready body.</summary>
    public Request? Header { get; init; }

    public byte[]? Data { get; init; }

    public byte[]? State { get; init; }

    /// <summary>Called only for an OK response.</summary>
    public Action<Response, DataCollection>? OnComplete { get; init; }

    /// <summary>The signed body of the current attempt.</summary>
    public byte[] PostData { get; internal set; } = [];

    public int FailureCount { get; internal set; }

    /// <summary>When the first attempt was sent.</summary>
    public DateTime? SendTimstamp { get; internal set; }

    /// <summary>A response was accepted, whatever its code.</summary>
    public bool Finished { get; internal set; }

    internal WebCall? Loader { get; set; }

    internal double LoadingBeginTimestamp { get; set; }

    internal double NextAttemptTimestamp { get; set; }
}
