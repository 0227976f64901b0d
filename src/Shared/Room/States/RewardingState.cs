using GameServerCommon.Services.State;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>The match is decided; the room stays here until it is closed.</summary>
public sealed class RewardingState(byte? winnerTeamIndex, GameEndReason endReason) : StateBase
{
    public byte? WinnerTeamIndex => winnerTeamIndex;

    public GameEndReason EndReason => endReason;

    public override bool CheckConditions() => false;
}
