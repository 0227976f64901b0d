using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Testing;
using Brakmoor.Testing.Online;
using Common.Core.Features.Matchmaker;
using Common.Core.Features.Stats;
using Common.Network;
using EngineDI;
using Gameplay.Abilities;
using GameServerCommon.Timer;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;
using Signals.Gameplay;

namespace Brakmoor.Playground.Weapons;

/// <summary>The services of a battle without a room: shots fly and hit, and nobody dies.</summary>
internal sealed class RangeBattle : IMessageSender, IGameServer
{
    private readonly SignalBus _bus = new();
    /// <summary>
    /// Shared by every spawn: Spawn moves it to the wanted place just before it fires the signal.
    /// </summary>
    private readonly Transform _spawnPoint;
    private readonly MatchDataIdConverter _ids;
    private readonly VehicleSpawnService _spawns;

    /// <summary>
    /// Needs at least one player, because the first one's id is used as the local user.
    /// </summary>
    public RangeBattle(World world, PlayerData[] players)
    {
        _spawnPoint = world.Add(new SceneObject()).Transform;
        var time = new WorldTime(world.Clock);
        var container = ContainerHolder.Open(world, time)
            .RegisterInstance(_bus)
            .RegisterEngineSingletonLazyOrNot<EngineEventProvider>(persistent: true)
            .RegisterSingleton<IResourceLoaderService, ResourceLoaderService>()
            .RegisterSingleton<ITimerProvider, RoutineTimerProvider>()
            .RegisterSingleton<IStatsService, StatsService>()
            .RegisterTables(DefinitionsLoader.LoadShipped())
            .RegisterInstance(new MatchData { PlayersData = players })
            .RegisterInstance(new ClientMatchData(players[0].UserId, "range", masterClient: true, offlineMode: false, null))
            .RegisterInstance(new SpawnConfig())
            .RegisterInstance(new BattleRewardService())
            .RegisterInstance<IMessageSender>(this)
            .RegisterInstance<IGameServer>(this)
            .RegisterInstance<IRealtimeService>(new RealtimeClient { OfflineMode = true });
        container.RegisterInstance(Camera = world.Add(new GameCameraBehaviour()));
        // The settings hold one group with one point, so whatever spawns must use the point that
        // Spawn has moved.
        world.Add(new CheckpointsModeSpawnSettings { Groups = [new PlayersSpawnGroup { SpawnPoints = [_spawnPoint] }] });

        // Comes first because the start signal at the end reads ServerTimestamp, which this update
        // sets.
        Load<TimeSynchronizationService>().OnServerTimestampUpdate(1, time.GetUtcNow().UtcDateTime);
        Load<SettingsService>();
        Load<AudioService>();
        Load<ResourceCaches>();
        _ids = Load<GameQueryService>().IdConverter;
        Load<StateService>();
        _spawns = Load<VehicleSpawnService>();
        Load<VehicleCreatorService>();
        Load<WeaponCreatorService>();
        Load<WeaponConstructionService>();
        Load<AbilitiesService>();
        Load<VehicleConstructionService>();
        Load<DamageProcessor>();
        Load<HealthService>();
        Load<DamagePreprocessingService>();
        Load<ProjectileProcessor>();
        // Fired after the services are loaded, so that those listening on the bus can hear it.
        _bus.FireSignal(new GameStartTimeUpdatedSignal(TimeSynchronizationService.ServerTimestamp));

        T Load<T>() where T : class, new() => container.RegisterAndLoadNewService<T>();
    }

    public GameCameraBehaviour Camera { get; }

    /// <summary>A bot with one vehicle that carries the same weapon in two slots.</summary>
    public static PlayerData Player(string id, byte team, string weaponId)
    {
        var weapon = new WeaponData { WeaponId = weaponId, Tier = 1, UpgradeLevel = 1 };
        var vehicle = ValidRecords.Vehicle($"{id}_vehicle");
        // A billion health keeps ordinary hits from ever destroying the target.
        vehicle.MaxHealth = 1e9f;
        // The chassis follows the team: 0 gets the cobra and any other number the buffalo, so the
        // sides can be told apart.
        vehicle.ChassisId = team == 0 ? "vehicle_cobra" : "vehicle_buffalo";
        vehicle.Weapons = [weapon, weapon];
        return new PlayerData { UserId = id, Nickname = id, TeamIndex = team, IsBot = true, Vehicles = [vehicle] };
    }

    /// <summary>
    /// Builds the player's first vehicle. The player should be one of those given to the
    /// constructor, since the match's converter supplies the byte ids.
    /// </summary>
    public VehicleController Spawn(PlayerData player, Vector3 at, float heading)
    {
        string id = player.Vehicles[0].VehicleId;
        // Must come before the signal, because the vehicle is placed while the signal is being
        // handled.
        _spawnPoint.SetPositionAndRotation(at, Quaternion.Yaw(heading));
        _bus.FireSignal(new SpawnableSnapshotUpdateSignal(
            new() { Id = _ids.GetByteVehicleId(id), OwnerId = _ids.GetBytePlayerId(player.UserId), Spawned = true }));
        // The vehicle is read back straight after the signal. If none was built, this throws with
        // its id instead of returning null.
        return _spawns[id] ?? throw new InvalidOperationException($"{id} was not built.");
    }

    /// <summary>
    /// Messages are dropped, so nothing that the services send leaves this world.
    /// </summary>
    void IMessageSender.SendMessage<T>(T message, bool reliable) { }

    void IGameServer.Disconnect() { }
}
