namespace Brakmoor.Client.App;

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
