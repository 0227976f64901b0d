/*
 * Hands two kinds of room message to the services that use them. The clock handler first turns a
 * file time into a DateTime; the snapshot handler looks its receiver up anew for each message.
 */
using GameServerProtocol;
using MorvelLib.SharedLogicClient.Gameplay;

namespace Common.Network.MessageHandlers;

/// <summary>Sets the client's copy of the room's clock.</summary>
public sealed class UpdateServerTimestampMessageHandler : MessageHandler<UpdateServerTimestamp>
{
    private static readonly long LastFileTime = DateTime.MaxValue.ToFileTimeUtc();

    [Dependency] private readonly TimeSynchronizationService _TimeSynchronizationService = null!;

    public override void MessageReceived(UpdateServerTimestamp message, MessageHeader header)
    {
        // FromFileTimeUtc throws outside this range. A value of -5 becomes 0, the year 1601, which
        // after a fetch lies before the time of the request, so the service falls back to the
        // whole round trip.
        var serverTime = DateTime.FromFileTimeUtc(Math.Clamp(message.ServerFileTimeUTC, 0, LastFileTime));
        _TimeSynchronizationService.OnServerTimestampUpdate(message.ServerTimestamp, serverTime);
    }
}

/// <summary>Passes a snapshot to the battle's receiver, if it is loaded.</summary>
public sealed class CheckpointsModeSnapshotUpdateMessageHandler : MessageHandler<CheckpointsModeSnapshotUpdate>
{
    [Dependency] private readonly Container _Container = null!;

    public override void MessageReceived(CheckpointsModeSnapshotUpdate message, MessageHeader header)
    {
        // Until a receiver is registered, the snapshot is dropped with a log line and not kept for
        // later.
        if (_Container.ResolveOptional<ISnapshotReceiver>() is { } receiver)
            receiver.ReceiveSnapshot(message.CheckpointsModeSnapshot, message.SnapshotId, message.SourceSnapshotId, message.Timestamp);
        else
            EngineLog.Info("snapshot receiver not initialized yet");
    }
}
