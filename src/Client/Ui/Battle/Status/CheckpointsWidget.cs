/*
 * Creates one CheckpointWidget per configured point on connecting, then polls the service for each
 * of them on every update. A widget's index in the list serves as the checkpoint id, so the
 * settings must list the points in the order of their ids.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The map's control points in a row below the score.</summary>
public sealed class CheckpointsWidget : BattleWidget
{
    [Dependency] private readonly CheckpointsSettings _CheckpointsSettings = null!;
    [Dependency] private readonly CheckpointsService _CheckpointsService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    private readonly List<CheckpointWidget> _Widgets = [];

    public CheckpointsWidget()
    {
        Flow = Flow.Row;
        Gap = 24;
    }

    protected override void Connect()
    {
        foreach (var point in _CheckpointsSettings.Datas)
        {
            _Widgets.Add(SceneObject.AddChild(new CheckpointWidget()));
            _Widgets[^1].Setup(point.Name);
        }
    }

    protected override void OnUpdate()
    {
        for (int id = 0; id < _Widgets.Count; id++)
        {
            var info = _CheckpointsService.GetCheckpointInfo(id);
            // The owner's colour outlasts the ownership while progress remains: a neutral point at
            // 0.4 keeps its last colour, and only at exactly 0 does it turn neutral.
            _Widgets[id].UpdateFill(info.CaptureProgressNormalized);
            if (info.TeamColor != TeamConstants.NeutralTeam)
                _Widgets[id].UpdateOwner(info.TeamColor == _GameQueryService.AlliedTeamId ? Hue.Ally : Hue.Enemy);
            else if (info.CaptureProgressNormalized == 0)
                _Widgets[id].RemoveOwner();
        }
    }
}
