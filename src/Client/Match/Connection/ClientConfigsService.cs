/*
 * Holds the rules of a match in one list that serves both sides. Load creates the configs,
 * registers them in the container and adds them to the list; Unload walks the list to unregister
 * them, and GetRoomProperties serializes it together with the match data. Load therefore has to
 * come before GetRoomProperties, or the room gets the match data alone.
 */
using Brakmoor.Client.Tutorials;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Common.Network.Configuration;

/// <summary>The rules of a match: registered for the client's services, and sent to the room as its properties.</summary>
public sealed class ClientConfigsService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    private readonly Dictionary<Type, object> _ConfigsKeysMap = ConfigsTypesMapBuilder.BuildConfigsTypesKeysMap();
    private readonly List<object> _Configs = [];

    public void Load() => RegisterConfigs();

    public void Unload()
    {
        foreach (object config in _Configs)
            _Container.Unregister(config.GetType());
        _Configs.Clear();
    }

    /// <summary>
    /// A config added here is also sent to the room and removed by Unload. Both go by its runtime
    /// type, so T should be the config's own class.
    /// </summary>
    public T RegisterConfig<T>(T config) where T : class
    {
        _Container.RegisterInstance(config);
        _Configs.Add(config);
        return config;
    }

    public Dictionary<object, byte[]> GetRoomProperties(MatchData matchData)
    {
        Dictionary<object, byte[]> properties = [];
        // The match data goes along for this call only and is not kept in the list.
        foreach (object record in _Configs.Prepend(matchData))
        {
            var type = record.GetType();
            // A type without a key is logged and left out, while the others are still sent. Add
            // throws on a repeated key, so a config type may be registered only once.
            if (_ConfigsKeysMap.TryGetValue(type, out object? key))
                properties.Add(key, RecordSerializer.SerializeCompressed(type, record));
            else
                EngineLog.Error($"key not found for type {type}, add attribute {typeof(ConfigKeyAttribute)} to your config class");
        }

        return properties;
    }

    private void RegisterConfigs()
    {
        // Read once during Load, so a tutorial that starts or ends later does not change the spawn
        // rules.
        bool isTutorial = _TutorialService.GameplayTutorialInProgress;
        RegisterConfig(new TimeConfig { GameDurationInSeconds = 600 });
        RegisterConfig(new PointsConfig { StartPointsAmount = 0, MaxPointsAmount = 1000 });
        RegisterConfig(new CheckpointsConfig
        {
            CheckpointsChargeIntervalInSeconds = 1,
            CheckpointsChargeAmount = 1,
            CheckpointsCapturePointsAmountMax = 100,
            CheckpointsCapturePointsAmountInterval = 20,
        });
        RegisterConfig(new HealthSynchronizationConfig { HealthSynchronizationIntervalInSeconds = 0.1f });
        RegisterConfig(new SpawnConfig { SpawnTimeoutMs = isTutorial ? 0 : 10_000, RandomizeSpawnPoints = !isTutorial });
        RegisterConfig(new LoadingConfig { LoadingTimeoutMs = 10_000 });
        RegisterConfig(new DeathConfig { VehicleDeathPointsRewardAmount = 20, VehicleDeathPointsPenaltyAmount = -15 });
    }
}
