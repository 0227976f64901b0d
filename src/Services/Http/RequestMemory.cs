using System.Diagnostics;
using Microsoft.AspNetCore.Http;

namespace Brakmoor.Services.Http;

/// <summary>
/// Limits the memory that all requests take with their bodies and responses. Beyond the limit, the connection that has held the most of it
/// for the longest time is closed. So nobody else has to wait, however many clients send or read slowly.
/// </summary>
internal sealed class RequestMemory
{
    /// <summary>Some two hundred requests of a player who owns everything.</summary>
    private const long MaxBytes = 16 << 20;

    private readonly Lock _gate = new();
    private readonly HashSet<Share> _shares = [];
    private long _usedBytes;

    /// <summary>Dispose the result at the end of the request.</summary>
    public Share Register(HttpContext request)
    {
        var share = new Share(this, request);
        lock (_gate)
            _shares.Add(share);

        return share;
    }

    private void Take(Share share, int bytes)
    {
        lock (_gate)
        {
            // Its connection was closed meanwhile.
            if (!_shares.Contains(share))
                return;

            share.Bytes += bytes;
            _usedBytes += bytes;
            while (_usedBytes > MaxBytes && _shares.Where(other => other != share).MaxBy(other => other.Burden) is { Bytes: > 0 } largest)
            {
                Remove(largest);
                largest.Request.Abort();
            }
        }
    }

    private void Remove(Share share)
    {
        if (_shares.Remove(share))
            _usedBytes -= share.Bytes;
    }

    /// <summary>What one request holds.</summary>
    public sealed class Share(RequestMemory owner, HttpContext request) : IDisposable
    {
        private readonly long _start = Stopwatch.GetTimestamp();

        public HttpContext Request => request;

        public long Bytes { get; set; }

        public double Burden => Bytes * Stopwatch.GetElapsedTime(_start).TotalSeconds;

        public void Take(int bytes) => owner.Take(this, bytes);

        public void Dispose()
        {
            lock (owner._gate)
                owner.Remove(this);
        }
    }
}
