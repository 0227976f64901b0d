using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Battle;

/// <summary>A control point as bots see it: position, radius and owner.</summary>
public sealed class ControlPointData(ControlPointView view, float radius)
{
    public ControlPointView View => view;
    public float Radius => radius;
    public byte OwnerTeamIndex { get; set; } = TeamConstants.NeutralTeam;
}
