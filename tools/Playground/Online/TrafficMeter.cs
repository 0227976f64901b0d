/*
 * Turns a connection's running byte counts into average rates by subtracting the counts at its
 * creation and dividing by the time since then.
 */
using System.Diagnostics;
using Brakmoor.Shared.Realtime;

namespace Brakmoor.Playground.Online;

/// <summary>A connection's bytes per second since this was created.</summary>
internal sealed class TrafficMeter(NetworkStatistics statistics)
{
    private const double MaxBytesPerSecond = 16_000;

    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private readonly long _sentBefore = statistics.BytesSent, _receivedBefore = statistics.BytesReceived;

    /// <summary>
    /// Each direction is held to the limit by itself: 15,000 B/s out and 15,000 in still pass.
    /// </summary>
    public bool IsInBudget => Math.Max(Sent, Received) <= MaxBytesPerSecond;

    private double Sent => (statistics.BytesSent - _sentBefore) / _watch.Elapsed.TotalSeconds;

    private double Received => (statistics.BytesReceived - _receivedBefore) / _watch.Elapsed.TotalSeconds;

    public override string ToString() => $"{Sent:0} B/s out, {Received:0} B/s in";
}
