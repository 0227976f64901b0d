/*
 * Tracks every vehicle of the match from waiting, through the arena, to its death. Initialize
 * lists each player's unused vehicles and gives each vehicle an unspawned state; a selection then
 * uses up one vehicle, assigns a point of the team's group and announces the spawn. The states
 * feed a cached snapshot list that each change discards. When the spawning phase starts, one timer
 * is set whose signal ends it.
 */
using GameServerCommon.RandomProvider;
using GameServerCommon.Services;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;
using GameServerCommon.Signals.Gameplay;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Data.Configs.Scene;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;
using TarvexPlugin.Signals.Gameplay;

namespace TarvexPlugin.Services.Spawn;

/// <summary>Places vehicles on spawn points, each of them once, and ends the spawning phase when its time is over.</summary>
public sealed class SpawnService : IService, ISceneSettingsReceiver<SpawnpointsSceneConfig>, ISnapshotDataProvider<List<SpawnableSnapshot>>
{
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IRandomProvider _Random = null!;
    [Dependency] private readonly SpawnConfig _SpawnConfig = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;

    private readonly List<string> _SpawnedPlayers = [];
    private readonly Dictionary<string, List<string>> _PlayersAvailableVehicles = [];
    /// <summary>
    /// Ordered, so that a vehicle keeps its place in the snapshot list: replacing the value of an
    /// existing key does not move it.
    /// </summary>
    private readonly OrderedDictionary<string, SpawnableSnapshot> _SpawnStates = [];
    private List<SpawnGroupsState> _SpawnGroupsState = [];
    private List<SpawnableSnapshot>? _snapshot;
    private int _LastAllocatedId = 1;

    public SpawnpointsSceneConfig? SceneSettings
    {
        // A missing config or group list leaves no groups, and selections then have no effect.
        // Setting it again also forgets who owns which point.
        set => _SpawnGroupsState = value?.Groups?.ConvertAll(group => new SpawnGroupsState(group)) ?? [];
    }

    public IReadOnlyList<string> SpawnedPlayers => _SpawnedPlayers;

    /// <summary>
    /// Built on the first read after a change. Changes replace the list and never edit it, because
    /// synchronization keeps earlier snapshots to compare with.
    /// </summary>
    public List<SpawnableSnapshot> SnapshotData => _snapshot ??= [.. _SpawnStates.Values];

    private MatchDataIdConverter Ids => _MatchDataConversionService.IdConverter;

    public void Initialize()
    {
        _SignalBus.Subscribe<StateChangedSignal<SpawningState>>(OnSpawningStarted, this);
        _SignalBus.Subscribe<VehicleDiedSignal>(OnVehicleDied, this);

        foreach (var player in _MatchData.PlayersData)
        {
            byte ownerId = Ids.GetBytePlayerId(player.UserId);
            // ConvertAll makes a new list, so using up a vehicle does not remove it from the
            // player's own data.
            var vehicleIds = _PlayersAvailableVehicles[player.UserId] = player.Vehicles.ConvertAll(vehicle => vehicle.VehicleId);
            foreach (string id in vehicleIds)
                _SpawnStates[id] = new SpawnableSnapshot { Id = Ids.GetByteVehicleId(id), OwnerId = ownerId, Spawned = false };
        }
    }

    public IReadOnlyList<string> GetPlayerAvailableVehicles(string playerId) => _PlayersAvailableVehicles[playerId];

    public bool IsInArena(string playerId) =>
        Ids.GetPlayer(playerId).Vehicles.Exists(vehicle => _SpawnStates[vehicle.VehicleId].Spawned == true);

    /// <summary>Returns the player whose vehicle has this view, or null if no such vehicle is in the arena.</summary>
    public string? FindViewOwner(int viewId)
    {
        foreach (var (_, vehicle) in _SpawnStates)
        {
            // A dead vehicle keeps its last ViewId in its state, so only the Spawned test keeps it
            // from being found.
            if (vehicle is { Spawned: true, OwnerId: { } ownerId } && vehicle.ViewId == viewId)
                return Ids.GetStringPlayerId(ownerId);
        }

        return null;
    }

    public void OnPlayerSelectedVehicle(string playerId, string vehicleId)
    {
        if (!_PlayersAvailableVehicles.TryGetValue(playerId, out var available) || !available.Contains(vehicleId))
            return;

        var player = Ids.GetPlayer(playerId);
        // Without a group for the team, the method leaves before it changes anything, and the
        // vehicle stays available.
        if (_SpawnGroupsState.Find(candidate => candidate.Data.DefaultTeam == player.TeamIndex) is not { } group)
            return;

        if (!_SpawnedPlayers.Contains(playerId))
            _SpawnedPlayers.Add(playerId);

        // A random point is drawn once: TryAdd records it, and RandomPoint returns it for the
        // player's later vehicles. A fixed point follows from the place in the team, so place 5
        // with 4 points gives point 1.
        byte point = _SpawnConfig.RandomizeSpawnPoints ? group.RandomPoint(playerId, _Random) : group.FixedPoint(PlaceInTeam(player));
        group.PointsOwnersMap.TryAdd(playerId, point);
        _SpawnStates[vehicleId] = _SpawnStates[vehicleId] with
        {
            Spawned = true,
            ViewId = _LastAllocatedId++,
            SpawnGroup = group.Data.Id,
            SpawnPoint = point,
        };
        // The state must be changed and the cached list dropped before the signals below, as the
        // forced iteration reads SnapshotData and would otherwise send the old list.
        _snapshot = null;
        available.Remove(vehicleId);

        _SignalBus.FireSignal(new VehicleSpawnedSignal(playerId, vehicleId));
        _SignalBus.FireSignal(new ForceSnapshotIterationSignal());
    }

    /// <summary>
    /// Counts the teammates listed before the player, from zero: with teams 0, 1, 0 the third
    /// player has place 1.
    /// </summary>
    private int PlaceInTeam(PlayerData player) =>
        _MatchData.PlayersData.TakeWhile(other => other != player).Count(other => other.TeamIndex == player.TeamIndex);

    /// <summary>
    /// The timer runs its full time however many players have spawned; its signal moves
    /// SpawningState on to GameState.
    /// </summary>
    private void OnSpawningStarted(StateChangedSignal<SpawningState> signal) =>
        _TimerProvider.ScheduledAction(() => _SignalBus.FireSignal(new PlayersSpawnEndSignal()), _SpawnConfig.SpawnTimeoutMs);

    private void OnVehicleDied(VehicleDiedSignal signal)
    {
        // The vehicle does not return to the available list. No iteration is forced here, so the
        // death goes out with the next snapshot taken.
        _SpawnStates[signal.VehicleId] = _SpawnStates[signal.VehicleId] with { Spawned = false };
        _snapshot = null;
    }
}
