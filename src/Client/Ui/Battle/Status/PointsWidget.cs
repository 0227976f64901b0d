using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The points of both teams on their way to the limit, and the time that is left between them.</summary>
public sealed class PointsWidget : BattleWidget
{
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PointsConfig _PointsConfig = null!;

    private readonly ScoreStrip _strip = new();
    private int _ownPoints, _otherPoints;

    public PointsWidget()
    {
        Flow = Flow.Row;
        Children = [_strip, new GameTimeWidget { IsFree = true }];
    }

    protected override void Connect()
    {
        _ownPoints = _otherPoints = (int)Math.Round(_PointsConfig.StartPointsAmount);
        Show();
        Listen<TeamPointsSnapshotUpdateSignal>(OnPointsUpdated);
    }

    private void OnPointsUpdated(TeamPointsSnapshotUpdateSignal update)
    {
        if (update.Snapshot is not { Id: { } team, Points: { } points })
            return;

        (team == _GameQueryService.AlliedTeamId ? ref _ownPoints : ref _otherPoints) = (int)Math.Round(points);
        Show();
    }

    private void Show() => _strip.Show(_ownPoints, _otherPoints, _GameQueryService.PointsLimit);
}
