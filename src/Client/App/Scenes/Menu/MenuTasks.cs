using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.App;

/// <summary>Creates the hangar camera. It is destroyed with its scene and then resolves to null.</summary>
public sealed class MenuCameraInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    protected override void AutoCompletedRun() => ContainerHolder.Container.RegisterInstance(
        _ResourceLoader.LoadResourceOnScene<MenuCameraController>(Path.MenuCamera) ?? throw new MissingResourceException(Path.MenuCamera));
}

/// <summary>Announces the first menu of a run.</summary>
public sealed class MenuFirstTimeInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;

    protected override void AutoCompletedRun()
    {
        if (_SceneManager.SceneLoadsCountDict[SceneType.Menu] == 0)
            _SignalBus.FireSignal(new MenuFirstTimeLoadedSignal());
    }
}
