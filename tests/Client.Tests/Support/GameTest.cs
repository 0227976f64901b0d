using Brakmoor.Client.App;

namespace Brakmoor.Client.Tests;

/// <summary>
/// A test in a world that is stepped by hand, with a container of its own that holds what nearly every service needs.
/// It fails if it leaves an error in the log that it has not taken.
/// </summary>
public abstract class GameTest : IDisposable
{
    private readonly CapturedLog _log = new();

    /// <param name="dataFolder">For a test of the player's files; if null, nothing is saved.</param>
    protected GameTest(string? dataFolder = null)
    {
        World = GameWorld.Create(dataFolder);
        Time = new WorldTime(World.Clock);
        Container = ContainerHolder.Open(World, Time)
            .RegisterInstance(Bus)
            .RegisterEngineSingletonLazyOrNot<EngineEventProvider>(persistent: true)
            .RegisterEngineSingletonLazyOrNot<UpdateProvider>(persistent: true, lazyInit: true)
            .RegisterSingleton<IResourceLoaderService, ResourceLoaderService>();
    }

    protected World World { get; }

    protected WorldTime Time { get; }

    protected Container Container { get; }

    protected SignalBus Bus { get; } = new();

    public virtual void Dispose()
    {
        World.Dispose();
        Assert.Empty(TakeErrors());
    }

    /// <summary>Runs frames of one physics step each.</summary>
    protected void Step(int frames = 1) => World.Run(frames * Clock.Step);

    /// <summary>Creates, injects and loads a service.</summary>
    protected T Load<T>() where T : class, new() => Container.RegisterAndLoadNewService<T>();

    /// <summary>Returns a list that records every such signal from now on.</summary>
    protected List<TSignal> Listen<TSignal>()
    {
        List<TSignal> heard = [];
        Bus.Subscribe<TSignal>(heard.Add, heard);
        return heard;
    }

    /// <summary>Replaces the loaded scenes with an empty one.</summary>
    protected void ChangeScene(string name = "Nowhere")
    {
        if (!World.Scenes.Exists(name))
            World.Resources.AddTemplate(SceneList.Folder + name, () => new SceneObject());

        World.Scenes.Load(name);
    }

    /// <inheritdoc cref="CapturedLog.Take"/>
    protected LogRecord[] TakeLog() => _log.Take();

    /// <inheritdoc cref="CapturedLog.TakeErrors"/>
    protected string[] TakeErrors() => _log.TakeErrors();
}
