/*
 * Starts each team at the configured points, applies the changes that signals bring, and fires
 * EndGameSignal when a team reaches the limit or the time is over. Single changes and packs of
 * checkpoint yields take separate paths, and only packs alter the capture points, which break ties
 * at a timeout. Only teams that have a player when Initialize runs are scored; changes for others
 * are ignored.
 */
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals.Gameplay;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Extensions;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>Keeps the teams' points, and names the winner when a team reaches the limit or the time runs out.</summary>
public sealed class PointsService : IService, ISnapshotDataProvider<List<TeamPointsSnapshot>>
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly PointsConfig _PointsConfig = null!;

    /// <summary>
    /// The order is that of each team's first player in PlayersData, and it decides between teams
    /// that are otherwise level.
    /// </summary>
    private readonly OrderedDictionary<byte, (float Points, float CapturePoints)> _PointsMap = [];

    public List<TeamPointsSnapshot> SnapshotData =>
    [
        .. _PointsMap.Select(team =>
            new TeamPointsSnapshot { Id = team.Key, Points = team.Value.Points, CapturePoints = team.Value.CapturePoints }),
    ];

    private int Limit => _MatchData.GameModeParameter;

    public void Initialize()
    {
        // TryAdd keeps the first entry, so a team with several players gets its starting points
        // once.
        foreach (var player in _MatchData.PlayersData)
            _PointsMap.TryAdd(player.TeamIndex, (_PointsConfig.StartPointsAmount, 0));

        _SignalBus.Subscribe<ChangePointsSignal>(OnChangePoints, this);
        _SignalBus.Subscribe<ChangePointsByPackSignal>(OnChangePointsByPack, this);
        _SignalBus.Subscribe<GameTimeoutSignal>(OnGameTimeout, this);
    }

    private void OnChangePoints(ChangePointsSignal signal)
    {
        if (!_PointsMap.TryGetValue(signal.TeamIndex, out var score))
            return;

        // With a limit of 100, 95 + 10 gives 100, and 3 - 5 gives 0.
        score.Points = QVMath.Clamp(score.Points + signal.Difference, 0, Limit);
        // The tuple is a copy, so the new score has to be written back.
        _PointsMap[signal.TeamIndex] = score;
        if (score.Points >= Limit)
            EndGame(signal.TeamIndex, GameEndReason.CheckpointsWin);
    }

    private void OnChangePointsByPack(ChangePointsByPackSignal signal)
    {
        foreach (var (team, amount) in signal.PointsChangePack)
        {
            if (!_PointsMap.TryGetValue(team, out var score))
                continue;

            float points = QVMath.Clamp(score.Points + amount, 0, Limit);
            _PointsMap[team] = (points, QVMath.Clamp(score.CapturePoints + amount, 0, score.CapturePoints + Limit - points));
        }

        // The search waits until the whole pack is applied, so the pack's own order does not
        // matter; if two teams reach the limit together, the first in the map wins.
        if (_PointsMap.TryGetFirst(team => team.Value.Points >= Limit, out var winner))
            EndGame(winner.Key, GameEndReason.CheckpointsWin);
    }

    // Points decide, then capture points; of teams that are equal in both, the first.
    private void OnGameTimeout(GameTimeoutSignal signal) => EndGame(_PointsMap.MaxBy(team => team.Value).Key, GameEndReason.Timeout);

    private void EndGame(byte winner, GameEndReason reason) => _SignalBus.FireSignal(new EndGameSignal(winner, reason));
}
