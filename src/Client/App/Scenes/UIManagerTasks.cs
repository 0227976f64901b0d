using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.App;

/// <summary>Puts a scene's panels on the screen, from a template, and waits until their manager is ready.</summary>
public sealed class BaseLoadUIManagerTask(string path) : Task
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    public override void Run() => Attempt(() => _ResourceLoader.LoadResourceOnSceneAsync<UIManager>(path, OnLoaded));

    private void OnLoaded(UIManager? manager) => Attempt(() => Start(manager ?? throw new MissingResourceException(path)));

    /// <summary>The manager calls back in a later frame, so the tasks that follow do not run inside of the attempt.</summary>
    private void Start(UIManager manager) => ContainerHolder.Container.RegisterAndLoadService(manager).Initialize(Complete, Fail);
}

/// <summary>Unloads the scene's panel manager.</summary>
public sealed class BaseUnloadUIManagerTask : AutoCompletedTask
{
    protected override void AutoCompletedRun() => ContainerHolder.Container.UnregisterAndUnloadService<UIManager>();
}
