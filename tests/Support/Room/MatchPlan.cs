/*
 * Describes a test match as a set of defaults that a test overrides one by one. Match and Scene
 * build the records from these values, and RoomProperties serializes the match and the game's
 * settings in the form in which a room is created. LoadAndRegisterConfigs supplies the
 * synchronization settings separately, through the server's container. Each call builds new
 * records, so changing one result does not affect the next.
 */
using Brakmoor.Shared.Serialization;
using EngineDI;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Data.Configs.Scene;

namespace Brakmoor.Testing.Room;

/// <summary>Two teams of identical vehicles, each with two weapons, a shield and a boost, around three checkpoints.</summary>
/// <remarks>Players alternate between the teams, so even numbers are team 0 and odd ones team 1. The bots come last.</remarks>
public sealed record MatchPlan : IServerConfigurationService
{
    public const int ShieldHealth = 200;

    /// <summary>
    /// Humans and bots together can be at most twelve, because each player takes a name by index.
    /// </summary>
    private static readonly string[] Names = ["Ada", "Bo", "Cy", "Dee", "Eli", "Fay", "Gus", "Hal", "Ivy", "Jo", "Kit", "Lou"];

    public int Humans { get; init; } = 2;
    public int Bots { get; init; }
    public int Lives { get; init; } = 2;
    public float Health { get; init; } = 1000;
    /// <summary>
    /// A share of Health: 0.5 with a health of 1000 gives a heal cap of 500.
    /// </summary>
    public float HealCapShare { get; init; } = 1;
    public byte Mode { get; init; } = GameModes.CheckPoints;
    public int PointsLimit { get; init; } = 1000;
    public float StartPoints { get; init; }
    public float ChargeAmount { get; init; } = 1;
    public int DurationSeconds { get; init; } = 600;
    /// <summary>
    /// HostedRoom.InGame advances the clock by exactly this much to get from vehicle selection to
    /// the start of the game.
    /// </summary>
    public int SpawnTimeoutMs { get; init; } = 10_000;
    public bool RandomSpawnPoints { get; init; } = true;
    public byte SpawnPoints { get; init; } = 6;
    public int StoredSnapshots { get; init; } = 30;
    /// <summary>
    /// Timestamps of a HostedRoom's clock begin here, while its elapsed time still begins at 0.
    /// </summary>
    public int FirstTickCount { get; init; } = 1_000_000;
    public int Seed { get; init; } = 1;

    /// <summary>
    /// With two humans and one bot, indexes 0 and 1 are the humans and index 2 is the bot, on team
    /// 0.
    /// </summary>
    public MatchData Match() => new()
    {
        GameModeIndex = Mode,
        GameModeParameter = PointsLimit,
        PlayersData = [.. Enumerable.Range(0, Humans + Bots).Select(Player)],
    };

    public CheckpointsModeSceneConfig Scene() => new()
    {
        CheckpointsSceneConfig = new() { Checkpoints = [0, 1, 2] },
        SpawnpointsSceneConfig = new() { Groups = [SpawnGroup(0), SpawnGroup(1)] },
        DestructableObjectsConfig = new() { DestructableObjects = [new() { Id = "crate", Health = 50 }] },
    };

    /// <summary>
    /// The match travels among the settings as one more record, found by the key of its type.
    /// </summary>
    public Dictionary<object, byte[]> RoomProperties()
    {
        object[] records =
        [
            Match(),
            new TimeConfig { GameDurationInSeconds = DurationSeconds },
            new PointsConfig { StartPointsAmount = StartPoints },
            new HealthSynchronizationConfig(),
            new SpawnConfig { SpawnTimeoutMs = SpawnTimeoutMs, RandomizeSpawnPoints = RandomSpawnPoints },
            new LoadingConfig { LoadingTimeoutMs = 10_000 },
            new DeathConfig { VehicleDeathPointsRewardAmount = 20, VehicleDeathPointsPenaltyAmount = -15 },
            new CheckpointsConfig
            {
                CheckpointsChargeIntervalInSeconds = 1,
                CheckpointsChargeAmount = ChargeAmount,
                CheckpointsCapturePointsAmountMax = 100,
                CheckpointsCapturePointsAmountInterval = 20,
            },
        ];
        // Each record's runtime type selects its key, so the list can hold one record per type. A
        // second one, or a type missing from the map, throws.
        var keys = ConfigsTypesMapBuilder.BuildConfigsTypesKeysMap();
        // The runtime type is passed along because the array only knows its items as objects.
        return records.ToDictionary(item => keys[item.GetType()], item => RecordSerializer.SerializeCompressed(item.GetType(), item));
    }

    public void LoadAndRegisterConfigs(Container container) =>
        container.RegisterInstance(new SynchronizationConfig { SyncRateMs = 100, StoredSnapshotsAmount = StoredSnapshots });

    /// <summary>
    /// The group's id and its default team are the same number, so group 1 belongs to the odd
    /// players.
    /// </summary>
    private SpawnGroupData SpawnGroup(byte team) => new() { Id = team, DefaultTeam = team, PointsAmount = SpawnPoints };

    /// <summary>
    /// Index 3 gives "Dee" on team 1, with vehicles "Dee_0" and "Dee_1" when there are two lives.
    /// </summary>
    private PlayerData Player(int index) => new()
    {
        UserId = Names[index],
        Nickname = Names[index],
        TeamIndex = (byte)(index % 2),
        IsBot = index >= Humans,
        Vehicles = [.. Enumerable.Range(0, Lives).Select(life => Vehicle($"{Names[index]}_{life}"))],
    };

    /// <summary>
    /// Ability and shield ids are built from the vehicle's id, which keeps them distinct across
    /// players and lives: "Ada_0" gets "Ada_0_shield", "Ada_0_dome" and "Ada_0_boost".
    /// HostedRoom.Dome counts on the dome's number being one above its vehicle's, so take care when
    /// adding damageables.
    /// </summary>
    private VehicleData Vehicle(string id) => new()
    {
        VehicleId = id,
        MaxHealth = Health,
        HealCap = Health * HealCapShare,
        HealCapCoeff = 0.5f,
        Weapons = [new(), new()],
        Abilities =
        [
            new() { AbilityId = $"{id}_shield", Damageables = [new() { DamageableId = $"{id}_dome", MaxHealth = ShieldHealth }] },
            new() { AbilityId = $"{id}_boost" },
        ],
    };
}
