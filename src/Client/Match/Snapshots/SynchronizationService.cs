using GameServerProtocol;
using GameServerProtocol.Sources.Snapshots;

namespace MorvelLib.SharedLogicClient.Gameplay;

/// <summary>Restores each snapshot from its difference, broadcasts the changes, and acknowledges it to the room.</summary>
public sealed class SynchronizationService<T>(SnapshotDataBroadcaster<T> broadcaster)
    : ISnapshotReceiver, ILoadableService, IUnloadableService where T : class, new()
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;

    // All are kept: the room may name any that was acknowledged as a source.
    private readonly Dictionary<int, T> _Snapshots = [];

    private int _LastSnapshot;
    private bool _FullUpdateForced;

    public void Load() => _SignalBus.Subscribe<ForceFullSnapshotSignal>(OnForceFullSnapshot, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void ReceiveSnapshot(object? snapshot, int snapshotId, int? sourceSnapshotId, int messageTimestamp)
    {
        if (snapshotId < _LastSnapshot)
            EngineLog.Error($"incoming snapshot number {snapshotId} is less than last snapshot number {_LastSnapshot}");

        var update = snapshot as T ?? new T();
        if (sourceSnapshotId is { } sourceId)
        {
            ReceiveDifference(_Snapshots[sourceId], update, snapshotId, messageTimestamp);
        }
        else
        {
            _Snapshots.Add(snapshotId, update);
            broadcaster.BroadcastFullSnapshot(update, messageTimestamp);
        }

        _MessageSender.SendMessage(new SnapshotReceived { SnapshotId = snapshotId }, reliable: true);
    }

    private void ReceiveDifference(T source, T update, int snapshotId, int timestamp)
    {
        var restored = SnapshotOverlay.Restore(source, update);
        if (_FullUpdateForced)
        {
            // Cleared first: the broadcast may complete the map's loading, which forces a full snapshot again.
            _FullUpdateForced = false;
            broadcaster.BroadcastFullSnapshot(restored, timestamp);
        }
        else
        {
            broadcaster.Broadcast(restored, SnapshotOverlay.ChangedParts(update, restored), timestamp);
        }

        if (!_Snapshots.TryAdd(snapshotId, restored))
            EngineLog.Warning($"snapshots already container snapshot with key {snapshotId}");
        _LastSnapshot = snapshotId;
    }

    private void OnForceFullSnapshot(ForceFullSnapshotSignal signal) => _FullUpdateForced = true;
}
