using Brakmoor.Client.App;

namespace Brakmoor.Client.Tests;

/// <summary>
/// A test in a world that is stepped by hand, with a container of its own that holds what nearly every service needs.
/// It fails if it leaves an error in the log that it has not taken.
/// </summary>
public abstract class GameTest : IDisposable
{
    // Tests run side by side, and the log belongs to the process: each keeps what is written in its own flow of execution.
    private static readonly AsyncLocal<List<LogRecord>> CurrentLog = new();

    private readonly List<LogRecord> _log = CurrentLog.Value = [];

    static GameTest()
    {
        EngineLog.Output = null;
        EngineLog.Written += Keep;
        new EngineAppender(new World(), TimeProvider.System).Install();
    }

    /// <param name="dataFolder">For a test of the player's files; with none, nothing is kept.</param>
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

    /// <summary>Makes a service and takes it through its start.</summary>
    protected T Load<T>() where T : class, new() => Container.RegisterAndLoadNewService<T>();

    /// <summary>A list that fills with every such signal from now on.</summary>
    protected List<TSignal> Listen<TSignal>()
    {
        List<TSignal> heard = [];
        Bus.Subscribe<TSignal>(heard.Add, heard);
        return heard;
    }

    /// <summary>Replaces the loaded scenes with an empty one.</summary>
    protected void ChangeScene()
    {
        const string name = "Nowhere";
        if (!World.Scenes.Exists(name))
            World.Resources.AddTemplate(SceneList.Folder + name, () => new SceneObject());

        World.Scenes.Load(name);
    }

    /// <summary>What was logged since the log was last taken.</summary>
    protected LogRecord[] TakeLog()
    {
        lock (_log)
        {
            LogRecord[] records = [.. _log];
            _log.Clear();
            return records;
        }
    }

    /// <summary>The messages of the errors among what was logged since the log was last taken.</summary>
    protected string[] TakeErrors() => [.. TakeLog().Where(record => record.Severity == Severity.Error).Select(record => record.Message)];

    private static void Keep(LogRecord record)
    {
        if (CurrentLog.Value is not { } log)
            return;

        lock (log)
            log.Add(record);
    }
}
