namespace Brakmoor.Client.App;

/// <summary>The usual start: all services, and then the menu.</summary>
public class ApplicationInitializer : InitializerBase
{
    protected override List<Task> ServicesInitializationTasks => InitializationParameters.BackendWithServices;

    protected override void EnterGame()
    {
        var container = ContainerHolder.Container;
        container.Require<SignalBus>().FireSignal(new FirstSceneLoadStartSignal());
        container.Require<SceneManagerService>().LoadScene(SceneType.Menu);
    }

    [Template(SceneList.Folder + nameof(SceneType.Loading))]
    private static SceneObject FirstScene() => new() { Children = [new ApplicationInitializer()] };
}
