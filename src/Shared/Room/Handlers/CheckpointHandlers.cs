using GameServerProtocol;
using TarvexPlugin.Services;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.MessageHandlers;

/// <summary>Records that a player has entered a checkpoint.</summary>
public sealed class VehicleCheckpointEnterMessageHandler : MessageHandler<VehicleCheckpointEnter>
{
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;
    [Dependency] private readonly CheckpointsService? _CheckpointsService = null;

    public override void MessageReceived(VehicleCheckpointEnter message, MessageHeader header)
    {
        if (_MatchDataConversionService.IdConverter.FindPlayer(message.PlayerByteId) is { } player)
            _CheckpointsService?.OnVehicleCheckpointEnter(message.CheckpointId, player.UserId, header.UserId);
    }
}

/// <summary>Records that a player has left one checkpoint, or all of them.</summary>
public sealed class VehicleCheckpointExitMessageHandler : MessageHandler<VehicleCheckpointExit>
{
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;
    [Dependency] private readonly CheckpointsService? _CheckpointsService = null;

    public override void MessageReceived(VehicleCheckpointExit message, MessageHeader header)
    {
        if (_MatchDataConversionService.IdConverter.FindPlayer(message.PlayerByteId) is { } player)
            _CheckpointsService?.OnVehicleCheckpointExit(message.CheckpointId, player.UserId, header.UserId);
    }
}
