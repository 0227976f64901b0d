using GameServerCommon.Services;
using GameServerCommon.Services.Configuration;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs.Scene;
using TarvexPlugin.Services.Conversion;
using TarvexPlugin.Services.MasterClientManagement;
using TarvexPlugin.Services.Spawn;
using TarvexPlugin.Services.Synchronization;

namespace TarvexPlugin.Services;

/// <summary>The services that make a room play this game. Every room needs a provider of its own.</summary>
public sealed class DefaultServicesProvider : IServicesProvider
{
    private const int CreatorActorNr = 1;

    public IReadOnlyList<IService> Services { get; } =
    [
        new MatchDataConversionService(),
        new SpawnService(),
        new PlayersConnectionService(),
        new MasterClientService(CreatorActorNr),
        new BotsAIService(),
    ];

    public IReadOnlyDictionary<byte, IReadOnlyList<IService>> GameplayServicesMap { get; } = new Dictionary<byte, IReadOnlyList<IService>>
    {
        [GameModes.CheckPoints] = CheckpointsMode(new TimeService(), new PointsService(), new BattlePerformanceService()),
        [GameModes.DeadlyFight] = [],
        [GameModes.Tutorial] = CheckpointsMode(new TimeServiceTutorial(), new BattlePerformanceService(), new PointsService()),
    };

    private static IService[] CheckpointsMode(params IService[] timeAndScore) =>
    [
        new CheckpointsModeStateService(),
        new CheckpointsService(),
        new HealthService(),
        new DeathService(),
        .. timeAndScore,
        new ProjectileService(),
        new AbilitiesService(),
        new PassiveAbilitiesService(),
        new SceneConfigsConfigurationService<CheckpointsModeSceneConfig>(),
        new DefaultSynchronizationService<CheckpointsModeSnapshot>(),
    ];
}
