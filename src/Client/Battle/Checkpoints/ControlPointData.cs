using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Battle;

/// <summary>A control point as the bots see it: where it is, how large, and whose.</summary>
public sealed class ControlPointData(ControlPointView view, float radius)
{
    public ControlPointView View => view;
    public float Radius => radius;
    public byte OwnerTeamIndex { get; set; } = TeamConstants.NeutralTeam;
}
