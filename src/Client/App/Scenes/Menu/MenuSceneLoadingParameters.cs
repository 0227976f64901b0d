/*
 * Loads the engine scene first, then the menu's services, and unloads only the services on
 * leaving.
 */
namespace Brakmoor.Client.App;

/// <summary>Loads and unloads the hangar.</summary>
public sealed class MenuSceneLoadingParameters : SceneLoadingParameters
{
    /// <summary>
    /// Priority is raised just for the scene load, which must precede the camera task.
    /// </summary>
    public override List<Task> LoadingTasks =>
    [
        new BackgroundLoadingPriorityTask(ThreadPriority.AboveNormal),
        new EngineSceneLoadAsyncTask(SceneType.Menu, SceneMode.Single),
        new BackgroundLoadingPriorityTask(ThreadPriority.Normal),
        .. InitializationParameters.MenuInitializationTasks,
    ];

    public override List<Task> UnloadingTasks => InitializationParameters.MenuUnloadTasks;
}
