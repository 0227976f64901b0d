using Brakmoor.Shared.Realtime;
using Common.Network;

namespace Brakmoor.Client.Match;

/// <summary>The enabled network views: packs the states of the locally controlled ones, and delivers received states.</summary>
public sealed class NetworkViews
{
    public const int SendRate = 6;

    private readonly List<NetworkView> _views = [];
    private readonly StateStream _stream = new();
    private readonly StatePacket _packet = new();
    private double _nextWrite;

    public void Add(NetworkView view) => _views.Add(view);

    public void Remove(NetworkView view) => _views.Remove(view);

    /// <summary>Returns false if it is too early for the next packet, or there is nothing to send.</summary>
    public bool TryWrite(Clock clock, out ReadOnlySpan<byte> packet)
    {
        packet = default;
        if (clock.RealNow < _nextWrite)
            return false;

        const double interval = 1.0 / SendRate;
        _nextWrite = Math.Max(_nextWrite + interval, clock.RealNow + interval / 2);

        // Bodies are where the last physics step has left them, which is a little before now.
        _packet.Begin(unchecked(TimeSynchronizationService.ServerTimestamp - (int)(clock.StepBlend * Clock.Step * 1000)));
        foreach (var view in _views)
        {
            if (view.IsLocallyControlled?.Invoke() != true)
                continue;

            _stream.Clear();
            view.Observed?.Write(_stream);
            if (!_stream.Bytes.IsEmpty)
                _packet.AddView(view.ViewId, _stream.Bytes);
        }

        packet = _packet.Bytes;
        return _packet.HasViews;
    }

    /// <summary>States of unknown views are skipped: their vehicles are not built yet, or already destroyed.</summary>
    public void Read(ReadOnlySpan<byte> packet)
    {
        if (!StatePacket.TryReadHeader(packet, out int sentAt, out var rest))
            return;

        while (StatePacket.TryReadView(ref rest, out int viewId, out var values))
        {
            _stream.Load(values);
            Find(viewId)?.Receive(_stream, sentAt);
        }
    }

    private NetworkView? Find(int viewId)
    {
        foreach (var view in _views)
        {
            if (view.ViewId == viewId)
                return view;
        }

        return null;
    }
}
