using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.App;

/// <summary>The usual start: all services, and then the menu or, for a new player, the first battle.</summary>
public class ApplicationInitializer : InitializerBase
{
    protected override List<Task> ServicesInitializationTasks => InitializationParameters.BackendWithServices;

    protected override void EnterGame()
    {
        var container = ContainerHolder.Container;
        var firstScene = container.Require<TutorialService>().HardTutorialInProgress ? SceneType.Tutorial1 : SceneType.Menu;
        container.Require<SignalBus>().FireSignal(new FirstSceneLoadStartSignal());

        // A developer may have started right in a map, whose services are not loaded.
        var scenes = container.Require<SceneManagerService>();
        scenes.CurrentSceneType = SceneType.Loading;
        scenes.LoadScene(firstScene);
    }

    [Template(SceneList.Folder + nameof(SceneType.Loading))]
    private static SceneObject FirstScene() => new() { Children = [new ApplicationInitializer()] };
}
