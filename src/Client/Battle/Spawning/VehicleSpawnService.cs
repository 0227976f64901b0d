/*
 * Translates room snapshots into battle signals and keeps the record of vehicles. A spawn snapshot
 * is checked, its spawn point stored and PlayerSpawningVehicleSignal fired; when
 * VehicleConstructedSignal reports the vehicle built, it enters the list and both maps, and
 * VehicleSpawnedSignal goes out. A death takes it out again, marks its status and fires
 * VehicleDestroyedSignal. Load must run first, because the handlers index the statuses and team
 * summaries it creates without checking for them.
 */
using Brakmoor.Client.Battle.Vehicles;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle;

/// <summary>Triggers the construction of vehicles spawned by the room, and tracks which are alive and which are destroyed.</summary>
public sealed class VehicleSpawnService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SpawnSettings _SpawnSettings = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;

    private readonly List<VehicleController> _VehicleControllers = [];
    private readonly Dictionary<string, VehicleController> _VehicleControllersIdsMap = [];
    /// <summary>
    /// Keyed by the owner's user id. A newly built vehicle overwrites the owner's previous one.
    /// </summary>
    private readonly Dictionary<string, VehicleController> _PlayerVehicleControllersMap = [];
    /// <summary>
    /// Holds every vehicle in the match data from Load on. Entries are never removed and change
    /// only from alive to died.
    /// </summary>
    private readonly Dictionary<string, VehicleDeathStatus> _DeathStatuses = [];
    /// <summary>
    /// Keyed by team index. Nothing is subtracted when a vehicle dies, so both sums include
    /// destroyed vehicles.
    /// </summary>
    private readonly Dictionary<byte, TeamVehicleHealthSummary> _TeamSummaries = [];
    /// <summary>
    /// Keyed by user id. A death leaves the entry in place, so the last spawn point can still be
    /// read until the next spawn overwrites it.
    /// </summary>
    private readonly Dictionary<string, SpawnPointInfo> _UsersSpawnPoints = [];

    /// <summary>The vehicles on the field, oldest first. Iterate by index to avoid allocating an enumerator.</summary>
    public IReadOnlyList<VehicleController> VehicleControllers => _VehicleControllers;

    /// <summary>The map's spawn groups in the form sent to the room.</summary>
    public List<SpawnGroupData> SpawnpointsGroups =>
    [
        .. _SpawnSettings.Groups.Select((group, index) =>
            new SpawnGroupData { Id = (byte)index, PointsAmount = (byte)group.SpawnPoints.Count, DefaultTeam = group.DefaultTeamOwner }),
    ];

    private MatchDataIdConverter Ids => _GameQueryService.IdConverter;

    public VehicleController? this[string vehicleId] => _VehicleControllersIdsMap.GetValueOrDefault(vehicleId);

    /// <summary>
    /// Finds the string id in the match data first, so null means either an unknown number or a
    /// vehicle that is not on the field.
    /// </summary>
    public VehicleController? this[int vehicleId] => Ids.FindVehicle(vehicleId) is { } vehicle ? this[vehicle.VehicleId] : null;

    public void Load()
    {
        foreach (var player in _MatchData.PlayersData)
        {
            // Players of one team share a summary: the first creates it and the others add to it.
            // Two players of a team with one vehicle each, of 100 and 150 health, give a total of
            // 250.
            _TeamSummaries.TryAdd(player.TeamIndex, new TeamVehicleHealthSummary());
            foreach (var vehicle in player.Vehicles)
            {
                // Add throws on a repeated key, so vehicle ids must be unique across all players.
                _DeathStatuses.Add(vehicle.VehicleId, new VehicleDeathStatus(vehicle.VehicleId, player.TeamIndex, Died: false));
                _TeamSummaries[player.TeamIndex].TotalVehicleHelth += vehicle.MaxHealth;
            }
        }

        _SignalBus.Subscribe<SpawnableSnapshotUpdateSignal>(OnSpawnableSnapshotUpdate, this);
        _SignalBus.Subscribe<DamageableSnapshotUpdateSignal>(OnDamageableSnapshotUpdate, this);
        _SignalBus.Subscribe<VehicleConstructedSignal>(OnVehicleConstructed, this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public VehicleController? GetCurrentPlayerVehicle(string ownerId) => _PlayerVehicleControllersMap.GetValueOrDefault(ownerId);

    public float GetTotalEnemyVehicleHealth(byte teamIndex) => EnemiesOf(teamIndex).Sum(team => team.TotalVehicleHelth);

    public float GetSpawnedEnemyVehicleHealth(byte teamIndex) => EnemiesOf(teamIndex).Sum(team => team.SpawnedVehicleHealth);

    /// <summary>
    /// Vehicles still waiting in a deck count as alive, here and in GetPlayerAliveVehicleCount.
    /// </summary>
    public int GetTeamAliveVehiclesAmount(byte teamId) => FindDeathStatus(status => status.TeamId == teamId && !status.Died).Count();

    public int GetPlayerAliveVehicleCount(string playerId) =>
        FindDeathStatus(status => !status.Died && Ids.GetVehicleOwnerStringId(status.Id) == playerId).Count();

    public IEnumerable<VehicleDeathStatus> FindDeathStatus(Func<VehicleDeathStatus, bool> filter) => _DeathStatuses.Values.Where(filter);

    public Transform GetSpawnTransform(bool localPlayer, byte groupId, byte point) =>
        _SpawnSettings.GetSpawnTransform(localPlayer, groupId, point);

    /// <summary>The player's most recent spawn point.</summary>
    public Transform? GetSpawnTransform(string playerId) => FindSpawnPoint(playerId) is var (group, point)
        ? GetSpawnTransform(_GameQueryService.IsLocalPlayer(playerId), group, point)
        : null;

    /// <summary>
    /// Without a recorded spawn this returns group 0, point 0, after FindSpawnPoint has logged an
    /// error.
    /// </summary>
    public SpawnPointInfo GetSpawnPointInfo(string playerId) => FindSpawnPoint(playerId) ?? default;

    private SpawnPointInfo? FindSpawnPoint(string playerId)
    {
        if (_UsersSpawnPoints.TryGetValue(playerId, out var point))
            return point;

        EngineLog.Error($"No registered spawn point to player with ID: {playerId}");
        return null;
    }

    private IEnumerable<TeamVehicleHealthSummary> EnemiesOf(byte teamIndex) =>
        _TeamSummaries.Where(team => team.Key != teamIndex).Select(team => team.Value);

    private void OnSpawnableSnapshotUpdate(SpawnableSnapshotUpdateSignal signal)
    {
        // Entries that are not spawned or lack an id are skipped here, and ids that the match data
        // does not know by the next check.
        if (signal.Snapshot is not { Spawned: true, Id: { } id, OwnerId: { } ownerId } entry)
            return;

        if (Ids.FindVehicle(id)?.VehicleId is not { } vehicleId || Ids.FindPlayer(ownerId)?.UserId is not { } playerId)
            return;

        // A late snapshot may still list a vehicle that has since died.
        if (_VehicleControllersIdsMap.ContainsKey(vehicleId) || _DeathStatuses[vehicleId].Died)
            return;

        var spawn = new SpawnData
        {
            PlayerId = ownerId,
            VehicleId = id,
            ViewId = entry.ViewId ?? 0,
            SpawnGroup = entry.SpawnGroup ?? 0,
            SpawnPoint = entry.SpawnPoint ?? 0,
        };
        // Stored before the spawning signal is fired, so that its handlers can already ask for the
        // player's spawn point.
        _UsersSpawnPoints[playerId] = new SpawnPointInfo(spawn.SpawnGroup, spawn.SpawnPoint);

        // Reset before the vehicle is built, because it may already be damaged if this client joined late.
        if (_GameQueryService.IsLocalPlayer(playerId))
            _SignalBus.FireSignal(new ApplyCameraDesaturationSignal(ApplyCameraDesaturationSignal.Health, 0));
        _SignalBus.FireSignal(new PlayerSpawningVehicleSignal(spawn, playerId, vehicleId));
    }

    /// <summary>A client that joins late receives the deaths of vehicles it never spawned.</summary>
    private void OnDamageableSnapshotUpdate(DamageableSnapshotUpdateSignal signal)
    {
        if (signal.Snapshot is not { HealthAmount: <= 0, Id: { } id } || Ids.FindVehicle(id)?.VehicleId is not { } vehicleId)
            return;

        // A vehicle on the field is left to OnVehicleDied, which also takes it out of the list and
        // maps. The Died check keeps repeated snapshots from firing the signal again.
        if (this[vehicleId] == null && !_DeathStatuses[vehicleId].Died)
            CountAsLost(vehicleId);
    }

    private void OnVehicleConstructed(VehicleConstructedSignal signal)
    {
        var vehicle = signal.VehicleController;
        _TeamSummaries[signal.PlayerData.TeamIndex].SpawnedVehicleHealth += vehicle.MaxHealth;
        _VehicleControllers.Add(vehicle);
        _VehicleControllersIdsMap[vehicle.Id] = vehicle;
        _PlayerVehicleControllersMap[signal.OwnerUserId] = vehicle;
        // Fired last, so that handlers find the vehicle in the list and both maps.
        _SignalBus.FireSignal(new VehicleSpawnedSignal(signal));
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal)
    {
        var vehicle = signal.Damageable;
        _VehicleControllers.Remove(vehicle);
        _VehicleControllersIdsMap.Remove(vehicle.Id);
        // The owner's entry may already point to a newer vehicle, which must stay.
        if (vehicle.OwnerUserId is { } owner && GetCurrentPlayerVehicle(owner) == vehicle)
            _PlayerVehicleControllersMap.Remove(owner);

        // Follows the removal, so that handlers of VehicleDestroyedSignal no longer find the
        // vehicle here.
        CountAsLost(vehicle.Id);
    }

    private void CountAsLost(string vehicleId)
    {
        // Updated before the signal, so that handlers asking for alive counts get numbers without
        // this vehicle. The indexer throws for an id that Load did not register.
        _DeathStatuses[vehicleId] = _DeathStatuses[vehicleId] with { Died = true };
        _SignalBus.FireSignal(new VehicleDestroyedSignal(vehicleId));
    }

    private sealed class TeamVehicleHealthSummary
    {
        public float TotalVehicleHelth { get; set; }
        public float SpawnedVehicleHealth { get; set; }
    }
}
