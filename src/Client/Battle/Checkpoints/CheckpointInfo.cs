using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Battle;

/// <summary>The state of a control point. "No team" is <see cref="TeamConstants.NeutralTeam"/>.</summary>
public interface ICheckpointInfo
{
    /// <summary>From 0 to 1; the point is captured at 1.</summary>
    float CaptureProgressNormalized { get; }

    /// <summary>The owning team or, if there is none, the capturing team.</summary>
    byte TeamColor { get; }

    byte OwnerTeam { get; }
    byte DefendingTeam { get; }
    bool LocalPlayerInside { get; }
    bool EnemyVehicleInside { get; }
}

/// <summary>The record behind <see cref="ICheckpointInfo"/>; it starts neutral.</summary>
internal sealed class CheckpointInfo : ICheckpointInfo
{
    public float CaptureProgressNormalized { get; set; }
    public byte OwnerTeam { get; set; } = TeamConstants.NeutralTeam;
    public byte DefendingTeam { get; set; } = TeamConstants.NeutralTeam;
    public byte TeamColor => OwnerTeam == TeamConstants.NeutralTeam ? DefendingTeam : OwnerTeam;
    public bool LocalPlayerInside { get; set; }
    public int EnemyVehicleInsideCount { get; set; }
    public bool EnemyVehicleInside => EnemyVehicleInsideCount > 0;
}
