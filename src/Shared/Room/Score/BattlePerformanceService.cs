/*
 * Keeps a running points total for each player and offers the totals as a snapshot list.
 * Initialize must run first, since it creates the entries that the signals add to; SnapshotData
 * then builds its list on demand and reuses it until the next change.
 */
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals.Gameplay;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.Services;

/// <summary>Sums each player's shares of what the checkpoints yield. Kills do not count.</summary>
public sealed class BattlePerformanceService : IService, ISnapshotDataProvider<List<PlayerPerformanceSnapshot>>
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;

    private PlayerPerformanceSnapshot[] _players = [];
    private List<PlayerPerformanceSnapshot>? _snapshot;

    public List<PlayerPerformanceSnapshot> SnapshotData => _snapshot ??= [.. _players];

    public void Initialize()
    {
        // A player's position in PlayersData serves as both id and array index. Points start at 0
        // because adding to null would give null.
        _players = [.. _MatchData.PlayersData.Select((_, id) => new PlayerPerformanceSnapshot { Id = (byte)id, Points = 0 })];
        _SignalBus.Subscribe<ChangePointsByPackSignal>(OnChangePointsByPack, this);
    }

    private void OnChangePointsByPack(ChangePointsByPackSignal signal)
    {
        foreach (var (userId, amount) in signal.PlayerPointsChangePacks)
        {
            ref var player = ref _players[_MatchDataConversionService.IdConverter.GetBytePlayerId(userId)];
            // The record is replaced, not modified, so lists handed out earlier keep their values.
            player = player with { Points = player.Points + amount };
            _snapshot = null;
        }
    }
}
