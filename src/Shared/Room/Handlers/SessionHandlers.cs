/*
 * Receives messages from clients and passes each to the service that acts on it. The handlers keep
 * no state of their own: each takes the message and its header, drops what cannot be used, and
 * makes one call. Where the sender matters, it is read from the header and not from the message
 * body. Only the clock request is answered from here; the other handlers return nothing to the
 * client.
 */
using GameServerCommon.Context;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;
using GameServerProtocol;
using GameServerProtocol.Sources.Data.Configs.Scene;
using TarvexPlugin.Services;
using TarvexPlugin.Services.Conversion;
using TarvexPlugin.Services.Spawn;

namespace TarvexPlugin.MessageHandlers;

// In all handlers, a service that the room's game mode lacks is null, and its messages are ignored.

/// <summary>Replies with the room's clocks.</summary>
public sealed class FetchTimestampMessageHandler : MessageHandler<FetchTimestamp>
{
    [Dependency] private readonly IMessageBroadcaster _MessageBroadcaster = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    public override void MessageReceived(FetchTimestamp message, MessageHeader header)
    {
        // Both values are read from the same provider, one right after the other, so they describe
        // practically the same moment on two scales: a running tick count and a UTC file time.
        var answer = new UpdateServerTimestamp
        {
            ServerTimestamp = _TimeProvider.GetTickCount(),
            ServerFileTimeUTC = _TimeProvider.GetUtcNow().ToFileTime(),
        };
        // The receiver list holds just the actor who asked. The answer is sent unreliably, so a
        // lost one is not repeated by this handler.
        _MessageBroadcaster.BroadcastMessage(answer, [header.ActorNr], reliable: false, MessageSettings.StateChannel);
    }
}

/// <summary>Records that the sender has loaded.</summary>
public sealed class PlayerLoadedMessageHandler : MessageHandler<PlayerLoaded>
{
    [Dependency] private readonly PlayersConnectionService? _PlayersConnectionService = null;

    public override void MessageReceived(PlayerLoaded message, MessageHeader header) =>
        _PlayersConnectionService?.PlayerLoaded(header.UserId);
}

/// <summary>Takes the scene's configuration from the master client.</summary>
public sealed class CheckpointsModeSceneConfigLoadedMessageHandler : MessageHandler<CheckpointsModeSceneConfigLoaded>
{
    [Dependency] private readonly ReportGuard _ReportGuard = null!;
    [Dependency] private readonly SceneConfigsConfigurationService<CheckpointsModeSceneConfig>? _SceneConfigsConfigurationService = null;

    public override void MessageReceived(CheckpointsModeSceneConfigLoaded message, MessageHeader header)
    {
        // The guard is asked first, and the pattern then rejects a message without a scene. If
        // either test fails, the configuration service is not called and its settings stay as they
        // were.
        if (_ReportGuard.Accepts(message, header) && message.CheckpointsModeSceneConfig is { } scene)
            _SceneConfigsConfigurationService?.ReceiveSettings(scene);
    }
}

/// <summary>Spawns the vehicle that the sender chose, if it is the sender's own.</summary>
public sealed class PlayerSelectedVehicleMessageHandler : MessageHandler<PlayerSelectedVehicle>
{
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;
    [Dependency] private readonly SpawnService? _SpawnService = null;

    public override void MessageReceived(PlayerSelectedVehicle message, MessageHeader header)
    {
        // An id that the converter does not know gives null, and the choice is dropped. Otherwise
        // the service gets the sender's user id together with the id from the vehicle record that
        // was found.
        if (_MatchDataConversionService.IdConverter.FindVehicle(message.VehicleId) is { } vehicle)
            _SpawnService?.OnPlayerSelectedVehicle(header.UserId, vehicle.VehicleId);
    }
}

/// <summary>Records the sender's snapshot acknowledgement.</summary>
public sealed class SnapshotReceivedMessageHandler : MessageHandler<SnapshotReceived>
{
    [Dependency] private readonly ISnapshotReceivedTracker? _SnapshotReceivedTracker = null;

    /// <summary>
    /// The acknowledgement is booked under the user id in the header, so the message needs to name
    /// only the snapshot.
    /// </summary>
    public override void MessageReceived(SnapshotReceived message, MessageHeader header) =>
        _SnapshotReceivedTracker?.OnPlayerReceivedSnapshot(header.UserId, message.SnapshotId);
}

/// <summary>Starts the time of a tutorial match.</summary>
public sealed class StartGameTimeoutTimerMessageHandler : MessageHandler<StartGameTimeoutTimer>
{
    [Dependency] private readonly TimeServiceTutorial? _TimeServiceTutorial = null;

    public override void MessageReceived(StartGameTimeoutTimer message, MessageHeader header) =>
        _TimeServiceTutorial?.StartGameTimeoutTimer();
}
