using Brakmoor.Client.Battle;
using Brakmoor.Client.Match;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>Loads and unloads a battle map. The previous scene stays visible until all players are ready.</summary>
public sealed class GameSceneLoadingParameters(SceneType sceneType) : SceneLoadingParameters
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;

    public SceneType LastScene { get; private set; }

    public override List<Task> LoadingTasks =>
    [
        new SynchronizationServiceInitializationTask(),
        Load<GameQueryService>(),
        Load<PlayersLoadingStatusService>(),
        new OpenLoadingPanelTask(),
        new BackgroundLoadingPriorityTask(ThreadPriority.AboveNormal),
        new EngineSceneLoadAsyncTask(sceneType, SceneMode.Additive),
        new BackgroundLoadingPriorityTask(ThreadPriority.Normal),
        new WaitForLoadingPanelTask(),
        new SetActiveSceneTask(sceneType),
        .. InitializationParameters.GameInitializationTasks,
    ];

    public override List<Task> UnloadingTasks => InitializationParameters.GameUnloadTasks;

    public override bool ShowLoadingScreen => false;

    public override void BeforeLoad() => LastScene = _SceneManager.CurrentSceneType;

    public override void AfterLoad() => _World.Scenes.UnloadAsync(LastScene.ToString());
}
