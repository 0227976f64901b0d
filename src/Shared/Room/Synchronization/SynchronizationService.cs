using System.Reflection;
using GameServerCommon.Common.Services.Connection;
using GameServerCommon.Signals;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Logger;
using GameServerProtocol.Sources.Snapshots;

namespace GameServerCommon.Services.Synchronization;

/// <summary>Gathers numbered snapshots from the services and sends each player what differs from the one it acknowledged.</summary>
/// <remarks>Updates travel unreliably: a lost one is made up for by the next, which starts from the same acknowledged snapshot.</remarks>
public abstract class SynchronizationService<T> : IService, ISnapshotReceivedTracker
    where T : class, new()
{
    private static readonly (PropertyInfo Part, Type ProviderType)[] Parts =
        [.. typeof(T).GetProperties().Select(part => (part, typeof(ISnapshotDataProvider<>).MakeGenericType(part.PropertyType)))];

    [Dependency] protected readonly ILogger _Logger = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly ITimerProvider _TimerProvider = null!;
    [Dependency] protected readonly IPlayersConnectionService _PlayersConnectionService = null!;
    [Dependency] protected readonly SynchronizationConfig _SynchronizationConfig = null!;
    [Dependency] protected readonly MatchData _MatchData = null!;
    [Dependency] protected readonly Container _Container = null!;

    private readonly Dictionary<string, int?> _LastReceivedPlayerSnapshot = [];
    private readonly Dictionary<int, T> _Snapshots = [];
    private object? _UpdateTimer;

    protected int CurrentSnapshotId { get; private set; } = -1;

    public void Initialize()
    {
        _SignalBus.Subscribe<ForceRoomCloseSignal>(_ => _TimerProvider.StopTimer(ref _UpdateTimer), this);
        _SignalBus.Subscribe<ForceSnapshotIterationSignal>(_ => Iterate(), this);
        foreach (var player in _MatchData.PlayersData)
            _LastReceivedPlayerSnapshot.Add(player.UserId, null);

        _UpdateTimer = _TimerProvider.CreateTimer(Iterate, _SynchronizationConfig.SyncRateMs, _SynchronizationConfig.SyncRateMs);
    }

    public void OnPlayerReceivedSnapshot(string playerId, int snapshotId)
    {
        if (_LastReceivedPlayerSnapshot.ContainsKey(playerId))
            _LastReceivedPlayerSnapshot[playerId] = snapshotId;
    }

    /// <summary>Sends the newest snapshot, whole or as a difference, to players who have all acknowledged the same one.</summary>
    protected abstract void BroadcastDiff(T diff, IEnumerable<string> playerIds, int? lastReceivedSnapshotId);

    private void Iterate()
    {
        var connected = _PlayersConnectionService.ConnectedPlayersIds;
        if (connected.Count == 0)
            return;

        var newest = TakeSnapshot();
        _Snapshots.Add(++CurrentSnapshotId, newest);
        _Snapshots.Remove(CurrentSnapshotId - _SynchronizationConfig.StoredSnapshotsAmount);

        // Most players hold the same snapshot, and their update is computed and packed only once.
        foreach (var players in connected.GroupBy(playerId => _LastReceivedPlayerSnapshot[playerId]))
        {
            var source = players.Key is { } acknowledged ? _Snapshots.GetValueOrDefault(acknowledged) : null;
            BroadcastDiff(source is null ? newest : SnapshotDifference.Between(source, newest), players, players.Key);
        }
    }

    private T TakeSnapshot()
    {
        var snapshot = new T();
        foreach (var (part, providerType) in Parts)
        {
            if (_Container.Resolve(providerType) is ISnapshotDataProvider<object> provider)
                part.SetValue(snapshot, provider.SnapshotData);
            else
                _Logger.LogWarning($"provider not found for type {providerType.ReadableName()}");
        }

        return snapshot;
    }
}
