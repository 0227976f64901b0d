/*
 * Completes the base class's iteration: for each group of players with the same acknowledged
 * snapshot, it wraps the computed difference in one update message and broadcasts it to them.
 */
using GameServerCommon.Context;
using GameServerCommon.Services.Synchronization;
using GameServerProtocol;

namespace TarvexPlugin.Services.Synchronization;

/// <summary>Puts snapshots into the message that carries them.</summary>
public sealed class DefaultSynchronizationService<TSnapshotType> : SynchronizationService<TSnapshotType>
    where TSnapshotType : class, new()
{
    [Dependency] private readonly IMessageBroadcaster _MessageBroadcaster = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    protected override void BroadcastDiff(TSnapshotType diff, IEnumerable<string> playerIds, int? lastReceivedSnapshotId)
    {
        // The type parameter allows other snapshot classes, but the message has a field for this
        // one only, so others fail here at the first broadcast.
        if (diff is not CheckpointsModeSnapshot snapshot)
            throw new NotSupportedException($"{typeof(TSnapshotType)} not supported!");

        // The base class has already raised CurrentSnapshotId to the snapshot being sent.
        // SourceSnapshotId is null for players who have acknowledged none.
        var update = new CheckpointsModeSnapshotUpdate
        {
            CheckpointsModeSnapshot = snapshot,
            SnapshotId = CurrentSnapshotId,
            SourceSnapshotId = lastReceivedSnapshotId,
            Timestamp = _TimeProvider.GetTickCount(),
        };
        List<int> receivers = [.. playerIds.Select(_PlayersConnectionService.PlayerActorNr)];
        _MessageBroadcaster.BroadcastMessage(update, receivers, reliable: false, MessageSettings.StateChannel);
    }
}
