using GameServerProtocol;
using GameServerProtocol.Sources.Snapshots;

namespace MorvelLib.SharedLogicClient.Gameplay;

/// <summary>Restores each snapshot from its difference, broadcasts the changes, and acknowledges it to the room.</summary>
public sealed class SynchronizationService<T>(SnapshotDataBroadcaster<T> broadcaster)
    : ISnapshotReceiver, ILoadableService, IUnloadableService where T : class, new()
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;

    // Those that the room may still name as a source.
    private readonly Dictionary<int, T> _Snapshots = [];

    private int _LastSnapshot = -1;
    private bool _FullUpdateForced;

    public void Load() => _SignalBus.Subscribe<ForceFullSnapshotSignal>(OnForceFullSnapshot, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void ReceiveSnapshot(object? snapshot, int snapshotId, int? sourceSnapshotId, int messageTimestamp)
    {
        // Updates travel unreliably, so one may be overtaken by the next.
        if (snapshotId <= _LastSnapshot)
            return;

        var update = snapshot as T ?? new T();
        if (sourceSnapshotId is not { } sourceId)
        {
            Store(snapshotId, update);
            broadcaster.BroadcastFullSnapshot(update, messageTimestamp);
        }
        else if (_Snapshots.ContainsKey(sourceId))
        {
            ReceiveDifference(sourceId, update, snapshotId, messageTimestamp);
        }
        else
        {
            EngineLog.Warning($"snapshot {snapshotId} has the unknown source {sourceId}");
            return;
        }

        _MessageSender.SendMessage(new SnapshotReceived { SnapshotId = snapshotId }, reliable: true);
    }

    private void ReceiveDifference(int sourceId, T update, int snapshotId, int timestamp)
    {
        var restored = SnapshotOverlay.GetSnapshotFromDiff(_Snapshots[sourceId], update);

        // The source is a round trip old, but the battle must learn what differs from the snapshot that it applied last.
        var difference = sourceId == _LastSnapshot ? update : SnapshotDifference.Between(_Snapshots[_LastSnapshot], restored);
        Store(snapshotId, restored);
        ForgetBefore(sourceId);
        if (_FullUpdateForced)
        {
            // Cleared first: the broadcast may complete the map's loading, which forces a full snapshot again.
            _FullUpdateForced = false;
            broadcaster.BroadcastFullSnapshot(restored, timestamp);
        }
        else
        {
            broadcaster.Broadcast(restored, SnapshotOverlay.ChangedParts(difference, restored), timestamp);
        }
    }

    private void Store(int snapshotId, T snapshot)
    {
        _Snapshots.Add(snapshotId, snapshot);
        _LastSnapshot = snapshotId;
    }

    /// <summary>Acknowledgements reach the room in order, so it never returns to an older source.</summary>
    private void ForgetBefore(int sourceId)
    {
        foreach (int id in _Snapshots.Keys)
        {
            if (id < sourceId)
                _Snapshots.Remove(id);
        }
    }

    private void OnForceFullSnapshot(ForceFullSnapshotSignal signal) => _FullUpdateForced = true;
}
