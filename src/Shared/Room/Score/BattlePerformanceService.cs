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

    private float[] _pointsByPlayer = [];

    public List<PlayerPerformanceSnapshot> SnapshotData =>
        [.. _pointsByPlayer.Select((points, id) => new PlayerPerformanceSnapshot { Id = (byte)id, Points = points })];

    public void Initialize()
    {
        _pointsByPlayer = new float[_MatchData.PlayersData.Length];
        _SignalBus.Subscribe<ChangePointsByPackSignal>(OnChangePointsByPack, this);
    }

    private void OnChangePointsByPack(ChangePointsByPackSignal signal)
    {
        foreach (var (userId, amount) in signal.PlayerPointsChangePacks)
            _pointsByPlayer[_MatchDataConversionService.IdConverter.GetBytePlayerId(userId)] += amount;
    }
}
