using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.App;

/// <summary>Loads and unloads the scripted first battle, which needs no matchmaker and runs in the game's own room.</summary>
public sealed class TutorialSceneLoadingParameters : SceneLoadingParameters
{
    public override List<Task> LoadingTasks =>
    [
        new EngineSceneLoadAsyncTask(SceneType.Tutorial1, SceneMode.Single),
        PhotonTasks.SetOfflineModeTask,
        .. InitializationParameters.HardTutorialLoadingTasks,
        .. InitializationParameters.GameInitializationTasks,
        new DisablePostProcessingTask(),
    ];

    public override List<Task> UnloadingTasks => [.. InitializationParameters.GameUnloadTasks, PhotonTasks.SetDefaultModeTask];

    public override List<Task> AbandoningTasks => [.. UnloadingTasks, new GiveUpHardTutorialTask()];

    private sealed class GiveUpHardTutorialTask : AutoCompletedTask
    {
        protected override void AutoCompletedRun() => ContainerHolder.Container.Require<TutorialService>().CompleteHardTutorial();
    }
}
