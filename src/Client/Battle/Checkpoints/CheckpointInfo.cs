using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Battle;

/// <summary>How a control point stands. Where no team is meant, it is <see cref="TeamConstants.NeutralTeam"/>.</summary>
public interface ICheckpointInfo
{
    /// <summary>From 0 to 1, at which the point is taken.</summary>
    float CaptureProgressNormalized { get; }

    /// <summary>Its owner or, while it has none, the team that is taking it.</summary>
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
