namespace Brakmoor.Client.App;

/// <summary>Lets a developer start directly in the menu scene, which is reloaded once the services are up.</summary>
public sealed class MenuInitializer : InitializerBase
{
    protected override List<Task> ServicesInitializationTasks =>
    [
        .. InitializationParameters.BackendWithServices,
        new EngineSceneLoadTask(SceneType.Loading),
        new EngineSceneLoadTask(SceneType.Menu),
        .. InitializationParameters.MenuInitializationTasks,
    ];
}
