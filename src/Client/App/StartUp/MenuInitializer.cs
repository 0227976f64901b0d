namespace Brakmoor.Client.App;

/// <summary>A developer's start right in the menu scene, which is loaded anew once the services stand.</summary>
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
