using GameServerProtocol;
using TarvexPlugin.Services;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.MessageHandlers;

/// <summary>Notes that a player stands in a checkpoint.</summary>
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

/// <summary>Notes that a player has left one checkpoint, or all.</summary>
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
