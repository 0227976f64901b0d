/*
 * Stores the latest points of both teams from snapshot signals, and writes them rounded to a strip
 * when ShowOn is called. Connect fills both fields with the start amount, which stands until a
 * team's first snapshot.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Tracks both teams' points continuously, because the end panel opens only after the last update.</summary>
public sealed class TeamPoints : BattleWidget
{
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PointsConfig _PointsConfig = null!;

    private float _ownPoints, _otherPoints;

    public void ShowOn(ScoreStrip strip) =>
        strip.Show((int)MathF.Round(_ownPoints), (int)MathF.Round(_otherPoints), _GameQueryService.PointsLimit);

    protected override void Connect()
    {
        _ownPoints = _otherPoints = _PointsConfig.StartPointsAmount;
        this.Listen<TeamPointsSnapshotUpdateSignal>(OnPointsUpdated);
    }

    private void OnPointsUpdated(TeamPointsSnapshotUpdateSignal update)
    {
        // Snapshots lacking an id or points change nothing. The conditional ref selects the field
        // to overwrite; any id but the allied one selects _otherPoints.
        if (update.Snapshot is { Id: { } team, Points: { } points })
            (team == _GameQueryService.AlliedTeamId ? ref _ownPoints : ref _otherPoints) = points;
    }
}
