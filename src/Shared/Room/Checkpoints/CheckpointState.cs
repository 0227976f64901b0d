using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Extensions;

namespace TarvexPlugin.Services;

/// <summary>Who is inside a checkpoint, who owns it, and how far its capture has come.</summary>
public sealed class CheckpointState(byte checkpointId)
{
    public byte CheckpointId => checkpointId;

    public Dictionary<byte, HashSet<string>> DefendingTeamsUsers { get; } = [];

    public byte CurrentOwningTeam { get; set; } = TeamConstants.NeutralTeam;

    /// <summary>The team that is inside alone; neutral when the zone is empty or contested.</summary>
    public byte CurrentDefendingTeam { get; set; } = TeamConstants.NeutralTeam;

    /// <summary>The players who were inside at the capture; they share the checkpoint's points, wherever they are now.</summary>
    public string[] LastCaptureParticipants { get; set; } = [];

    public byte CurrentDefendProgressOwnerTeam { get; set; } = TeamConstants.NeutralTeam;

    public int CurrentDefendProgressAmount { get; set; }

    public override string ToString() =>
        $"DefendingTeamsUsers {DefendingTeamsUsers.ToStringInternal(true)} CurrentOwningTeam {CurrentOwningTeam} "
        + $"CurrentDefendingTeam {CurrentDefendingTeam} CurrentDefendProgressOwnerTeam {CurrentDefendProgressOwnerTeam} "
        + $"CurrentDefendProgressAmount {CurrentDefendProgressAmount}";
}
