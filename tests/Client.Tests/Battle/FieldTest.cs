using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Tests.Battle.Vehicles;
using Brakmoor.Testing.Online;
using Common.Core.Features.Matchmaker;
using Common.Network;
using GameServerCommon.Timer;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Snapshots;
using Gameplay.Abilities;
using MorvelLib.SharedLogic;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Battle;

/// <summary>A started battle on flat ground without a room: the test fires the room's signals and reads the messages sent to it.</summary>
public abstract class FieldTest : VehicleTest
{
    /// <summary>The local player and a bot play against a bot and another client's player. Each has two vehicles.</summary>
    protected const string Me = "me", Ally = "ally", Enemy = "enemy", Guest = "guest";

    protected const float FullHealth = 1000;

    private readonly Transform _spawnPoint;

    protected FieldTest() : base(DefinitionsLoader.LoadShipped())
    {
        AddGround();
        _spawnPoint = World.Add(new SceneObject()).Transform;
        World.Add(new CheckpointsModeSpawnSettings { Groups = [new PlayersSpawnGroup { SpawnPoints = [_spawnPoint] }] });

        var room = new DeafRoom(Sent);
        Container.RegisterInstance(Match).RegisterInstance(ClientMatch).RegisterInstance(new SpawnConfig())
            .RegisterInstance<IMessageSender>(room).RegisterInstance<IGameServer>(room).RegisterInstance(new BattleRewardService())
            .RegisterInstance<IRealtimeService>(new RealtimeClient { OfflineMode = true })
            .RegisterSingleton<ITimerProvider, RoutineTimerProvider>().RegisterSingleton<IStatsService, StatsService>()
            .RegisterInstance(Camera = World.Add(new GameCameraBehaviour()));
        Load<TimeSynchronizationService>().OnServerTimestampUpdate(5000, Time.GetUtcNow().UtcDateTime);
        Load<SettingsService>();
        Load<AudioService>();
        AbilityActions.EquipAll(Match);
        Query = Load<GameQueryService>();
        Load<StateService>();
        Spawns = Load<VehicleSpawnService>();
        Load<VehicleMoveInputService>();
        Load<WeaponCreatorService>();
        Load<WeaponConstructionService>();
        Load<AbilitiesService>();
        Load<VehicleConstructionService>();
        Load<DamageProcessor>();
        Load<HealthService>();
        Load<DeathService>();
        Load<DamagePreprocessingService>();
        Load<ResourceCaches>();
        Load<ProjectileProcessor>();

        Bus.FireSignal(new GameStartTimeUpdatedSignal(RoomTime));
        Step(2);
    }

    protected static int RoomTime => TimeSynchronizationService.ServerTimestamp;

    protected MatchData Match { get; } = new()
    {
        PlayersData = [Player(Me, team: 0), Player(Ally, team: 0), Player(Enemy, team: 1), Player(Guest, team: 1)],
    };

    protected ClientMatchData ClientMatch { get; } = new(Me, "room", masterClient: true, offlineMode: false, null);
    protected List<GameMessage> Sent { get; } = [];
    protected GameCameraBehaviour Camera { get; }
    protected GameQueryService Query { get; }
    protected VehicleSpawnService Spawns { get; }

    protected static string VehicleOf(string player, int life = 0) => $"{player}_{life}";

    protected VehicleData RecordOf(string player) => Query.IdConverter.GetVehicle(VehicleOf(player));

    /// <summary>Spawns a player's vehicle on a point, and lets it start.</summary>
    protected VehicleController Enter(string player, Vector3 at = default, float heading = 0, int life = 0)
    {
        _spawnPoint.SetPositionAndRotation(at, Quaternion.Yaw(heading));
        ReportSpawn(player, life);
        Step();
        return Spawns[VehicleOf(player, life)]!;
    }

    protected void ReportSpawn(string player, int life = 0, bool spawned = true) => Bus.FireSignal(new SpawnableSnapshotUpdateSignal(
        new() { Id = IdOf(VehicleOf(player, life)), OwnerId = Query.IdConverter.GetBytePlayerId(player), Spawned = spawned, ViewId = 7 }));

    protected void ReportHealth(string vehicleId, float health, int? asOf = null, string? killer = null)
    {
        var entry = new DamageableSnapshot { Id = IdOf(vehicleId), HealthAmount = health, KillerId = killer == null ? null : IdOf(killer) };
        Bus.FireSignal(new DamageableSnapshotUpdateSignal(entry, asOf ?? RoomTime + 1));
    }

    protected void Hit(IDamageable target, string by, float amount) =>
        Bus.FireSignal(new ApplyDamageRawSignal(VehicleOf(by), target, new DamageDescriptor(amount, IsCritical: false), "weapon_kain"));

    private byte IdOf(string vehicleId) => Query.IdConverter.GetByteVehicleId(vehicleId);

    private static PlayerData Player(string id, byte team) => new()
    {
        UserId = id,
        Nickname = id,
        TeamIndex = team,
        IsBot = id is Ally or Enemy,
        Vehicles = [Vehicle(VehicleOf(id)), Vehicle(VehicleOf(id, life: 1))],
    };

    private static VehicleData Vehicle(string id)
    {
        var vehicle = ValidRecords.Vehicle(id);
        vehicle.MaxHealth = FullHealth;
        vehicle.Weapons = [Weapon("weapon_kain"), Weapon("weapon_nocturne")];
        return vehicle;
    }

    private static WeaponData Weapon(string id) => new() { WeaponId = id, Tier = 1, UpgradeLevel = 1 };

    private sealed class DeafRoom(List<GameMessage> sent) : IMessageSender, IGameServer
    {
        public void SendMessage<T>(T message, bool reliable) where T : GameMessage =>
            sent.Add(RecordSerializer.Deserialize<GameMessage>(RecordSerializer.Serialize<GameMessage>(message))!);

        public void Disconnect() { }
    }
}
