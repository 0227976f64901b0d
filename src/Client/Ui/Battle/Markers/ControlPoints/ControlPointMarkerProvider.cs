using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>What the marker of a control point shows.</summary>
public sealed class ControlPointMarkerData : MarkerData
{
    public string PointLabel { get; set; } = "";
    public float FillAmount { get; set; }
    public bool IsAlliedOwner { get; set; }

    /// <summary>Nobody owns it or has started capturing it.</summary>
    public bool IsNeutral { get; set; }

    public bool IsContested { get; set; }

    /// <summary>The player is inside and the allies fully own it, so no direction is shown.</summary>
    public bool IsSecured { get; set; }

    /// <summary>Horizontal distance from the player's vehicle; null without a vehicle.</summary>
    public float? Distance { get; set; }

    /// <summary>How far the point is above the player's vehicle; negative below it.</summary>
    public float Rise { get; set; }

    /// <summary>Rises to 1 while the player is inside and the allies do not fully own it.</summary>
    public float HighlightFraction { get; set; }
}

/// <summary>Provides a control point's marker for the whole battle.</summary>
public sealed class ControlPointMarkerProvider : QVMarkerProvider<ControlPointMarkerWidget, ControlPointMarkerData>
{
    private const float HighlightDamping = 3, Arrived = 1e-4f;

    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly CheckpointsService _CheckpointsService = null!;
    [Dependency] private readonly CheckpointsSettings _CheckpointsSettings = null!;

    private byte _PointIndex;

    public void InitializeId(byte id) => _PointIndex = id;

    protected override void OnCreated() => InjectOnce();

    protected override bool GetVisibility() => true;

    protected override void RefreshData(ControlPointMarkerData data)
    {
        base.RefreshData(data);
        var info = _CheckpointsService.GetCheckpointInfo(_PointIndex);
        data.PointLabel = _CheckpointsSettings.Datas[_PointIndex].Name;
        data.FillAmount = info.CaptureProgressNormalized;
        data.IsAlliedOwner = info.TeamColor == _GameQueryService.AlliedTeamId;
        data.IsNeutral = info.TeamColor == TeamConstants.NeutralTeam;
        data.IsContested = info.EnemyVehicleInside;
        var way = data.WorldPosition - Vector3.UnitY * ControlPointView.MarkerHeight - VehicleController.LocalPlayerVehicle?.CenterPosition;
        data.Distance = way?.Flat().Length();
        data.Rise = way?.Y ?? 0;
        data.IsSecured = info.LocalPlayerInside && data is { FillAmount: >= 1, IsAlliedOwner: true };

        float target = info.LocalPlayerInside && !data.IsSecured ? 1 : 0;
        float eased = MathX.Lerp(data.HighlightFraction, target, Clock.RealDelta * HighlightDamping);
        data.HighlightFraction = MathF.Abs(target - eased) < Arrived ? target : eased;
    }
}
