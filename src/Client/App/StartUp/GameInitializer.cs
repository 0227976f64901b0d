using static Brakmoor.Client.App.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>A developer's start right in a battle map, which is loaded anew once the services stand.</summary>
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
        base.EnterGame();
        EngineLog.Info("start fight!");
    }
}
