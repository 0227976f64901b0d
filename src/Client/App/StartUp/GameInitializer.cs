/*
 * Supplies the part of the start-up queue that follows the base tasks: the backend services, then
 * the loading scene and a level, then matchmaking, and last the battle's own tasks.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>Lets a developer start directly in a battle map, which is reloaded once the services are up.</summary>
public sealed class GameInitializer : InitializerBase
{
    protected override List<Task> ServicesInitializationTasks =>
    [
        new SelectCurrentAsOnlyAvailableLevelSceneTask(),
        .. InitializationParameters.BackendWithServices,
        new EngineSceneLoadTask(SceneType.Loading),
        new LoadFirstAvailableLevelTask(),
        .. InitializationParameters.MatchmakingInitializationTasks,
        new SynchronizationServiceInitializationTask(),
        Load<GameQueryService>(),
        Load<PlayersLoadingStatusService>(),
        .. InitializationParameters.MatchmakingUnloadTasks,
        .. InitializationParameters.GameInitializationTasks,
    ];

    protected override void EnterGame()
    {
        // The base call hides the loading screen. InitializerBase catches an exception from this
        // method and shows the failure screen.
        base.EnterGame();
        EngineLog.Info("start fight!");
    }
}
