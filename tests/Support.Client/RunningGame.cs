using Brakmoor.Client.App;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Engine.Platform;
using EngineDI;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic;

namespace Brakmoor.Testing;

/// <summary>
/// The whole game as a player gets it, in a data folder of its own, stepped by hand. Its wall clock follows its frames.
/// Disposing it is like closing the window: everything is saved. Then the folder is deleted.
/// </summary>
public sealed class RunningGame : IDisposable
{
    private static readonly TimeSpan MaxWaitForServices = TimeSpan.FromSeconds(10);

    private readonly (int Width, int Height)? _windowSize;
    private ServicesConnection? _connection;
    private RunningServices? _joinedServices;
    private TimeSpan _timePassed;

    /// <summary>A game that has not been started: files can still be put into its folder.</summary>
    /// <param name="windowSize">If given, the frames are drawn. That needs a display, and a process has one window at a time.</param>
    public RunningGame((int Width, int Height)? windowSize = null) => _windowSize = windowSize;

    public string DataFolder { get; } = Directory.CreateTempSubdirectory("brakmoor-").FullName;

    public CapturedLog Log { get; } = new();

    /// <summary>
    /// For the next start. By default local-state mode; <c>new LaunchOptions()</c> plays through the game's own services.
    /// </summary>
    public LaunchOptions Launch { get; set; } = LaunchOptions.LocalState;

    /// <summary>For the next start: whether a new player gets the tutorials. Most tests start past them.</summary>
    public bool IsNewPlayer { get; set; }

    /// <summary>Changes the tables of each start in local-state mode, for tests that need certain rows.</summary>
    public Action<Definitions>? ChangeTables { get; init; }

    /// <summary>Returns the length of the next frame, by default that of a physics step.</summary>
    public Func<float> FrameLength { get; set; } = FrameLengths.Default;

    public World World => Run.World;

    public WorldTime Time => Run.Time;

    public Window? Window => Run.Window;

    /// <summary>Also makes this game the current one, so that what is taken from the container can be called.</summary>
    public Container Container
    {
        get
        {
            World.MakeCurrent();
            return ContainerHolder.Container;
        }
    }

    public SceneManagerService Scenes => Get<SceneManagerService>();

    private DefaultStateFactory NewPlayers => IsNewPlayer ? new DefaultStateFactory() : new ExperiencedPlayers();

    private OneRun Run => Current ?? throw new InvalidOperationException("The game is not running.");

    private OneRun? Current { get; set; }

    /// <summary>Starts a new player's game and runs it to the hangar.</summary>
    public static RunningGame InMenu((int Width, int Height)? windowSize = null) =>
        new RunningGame(windowSize).Start().RunTo(SceneType.Menu);

    /// <summary>Like <see cref="InMenu"/>, but through the game's own services, so that its battles use real sockets.</summary>
    public static RunningGame InMenuWithServices((int Width, int Height)? windowSize = null) =>
        new RunningGame(windowSize) { Launch = new LaunchOptions() }.Start().RunTo(SceneType.Menu);

    public T Get<T>() => Container.Require<T>();

    /// <summary>Returns what the screen says for a key, so that a test outlasts a change of the wording.</summary>
    public string TextOf(string key, params object[] values)
    {
        var language = World.Screen.Language;
        string text = language.Get(key);
        if (text == key)
            throw new KeyNotFoundException($"There is no text \"{key}\".");

        return values.Length == 0 ? text : language.Format(key, values);
    }

    /// <summary>Starts services that the game joins from its next start on. They follow its clock, and may be stopped.</summary>
    public RunningServices JoinNewServices()
    {
        _joinedServices = new RunningServices(new TimeAcrossRuns(this), NewPlayers).Start();
        Launch = new LaunchOptions { Server = _joinedServices.Address };
        return _joinedServices;
    }

    /// <summary>Starts the game; one that runs is closed first, and what it saved is there for the new run.</summary>
    /// <param name="initializer">Replaces the first scene.</param>
    /// <param name="scene">The scene to add the initializer to, if it matters.</param>
    public RunningGame Start(InitializerBase? initializer = null, SceneType? scene = null)
    {
        Close();

        var world = GameWorld.Create(DataFolder);
        world.MadeCurrent += Log.MakeCurrent;
        world.Application.Language = "en";
        var time = new WorldTime(world.Clock);
        time.Skip(_timePassed);
        Current = new OneRun(world, time, OpenWindow(world));
        ContainerHolder.Open(world, Time);
        if (_joinedServices != null)
            Container.RegisterInstance(_joinedServices);
        if (Launch.UsesLocalState)
            ChangeTables?.Invoke(world.Resources.Load<DefinitionsContainer>(DefinitionsContainer.Path)!.Defs);
        if (!GameWorld.TryConnect(world, Launch with { StateFactory = NewPlayers }))
            return this;

        _connection = ServicesConnection.Current;
        if ((initializer == null ? SceneType.Loading : scene) is { } first)
            world.Scenes.Load($"{first}");
        if (initializer != null)
            world.Add(initializer);
        return initializer == null || scene == null ? PlayOn(SceneType.LumberMill) : this;
    }

    /// <summary>Limits the maps that battles are drawn from. A game under test starts with the lumber mill alone.</summary>
    public RunningGame PlayOn(params IEnumerable<SceneType> maps)
    {
        var levels = Container.ResolveOptional<GameLevelsSettings>()?.AvailableLevels;
        levels?.Clear();
        levels?.AddRange(maps);
        return this;
    }

    /// <summary>Changes the record of the next match once it is complete, before the room reads it.</summary>
    public RunningGame ChangeNextMatch(Action<MatchData> change)
    {
        Get<TaskPlanningService>().SetScriptedTask(new PhotonTasks.EnterRoom(() =>
        [
            new ChangeMatchTask(change),
            PhotonTasks.SetDefaultModeTask,
            Container.IsRegistred<ITicketSource>() ? new PhotonJoinRoomTask() : new CreateOfflineRoomTask(),
        ]));
        return this;
    }

    public void Step(int frames = 1)
    {
        for (int left = frames; left > 0; left--)
            Frame(FrameLength());
    }

    /// <summary>
    /// Frames pass faster than real time, so each first waits for the HTTP calls in flight, which would otherwise time out.
    /// </summary>
    public void Frame(float seconds)
    {
        if (_connection is { IsBusy: true })
            WaitForServices();

        if (Window is { } window)
        {
            World.Application.TargetFrameRate = 0;
            window.Frame(seconds);
        }
        else
        {
            World.Frame(seconds);
        }

        if (_connection != null)
            KeepBattleServicesInStep(_connection);
    }

    /// <summary>Runs that long, to the nearest physics step.</summary>
    public void RunFor(float seconds)
    {
        for (float passed = 0; passed < seconds - Clock.Step / 2; passed += World.Clock.RealDelta)
            Step();
    }

    /// <summary>Throws, with the log's errors, if the condition is still false after that many seconds of game time.</summary>
    public RunningGame RunUntil(Func<bool> condition, float seconds = 30)
    {
        for (float passed = 0; !condition(); passed += World.Clock.RealDelta)
        {
            if (passed > seconds)
                throw new TimeoutException($"It did not happen within {seconds} s.\n{string.Join('\n', Log.TakeErrors())}");

            Step();
        }
        return this;
    }

    /// <summary>Runs until the scene is the current one and no loading screen covers it.</summary>
    public RunningGame RunTo(SceneType scene, float seconds = 30) => RunUntil(
        () => World.Find<LoadingScreen>() == null && Scenes is { NextSceneLoading: false } scenes && scenes.CurrentSceneType == scene,
        seconds);

    /// <summary>Presses or releases a key, unless it is that way already.</summary>
    public void Hold(Key key, bool isHeld)
    {
        if (isHeld == World.Input.IsHeld(key))
            return;

        if (isHeld)
            World.Input.Feed.Press(key);
        else
            World.Input.Feed.Release(key);
    }

    /// <summary>Presses Escape until no window is left, such as those that announce new levels.</summary>
    public RunningGame CloseWindows() => RunUntil(() =>
    {
        bool isAnyOpen = Get<UIWindowsService>().AnyWindow;
        if (isAnyOpen && World.Input.Feed.IsEmpty)
            World.Input.Feed.Tap(Key.Escape);
        return !isAnyOpen;
    });

    /// <summary>Saves the next frame of a game with a window.</summary>
    public void TakePicture(string path)
    {
        var window = Window ?? throw new InvalidOperationException("The game has no window.");
        bool wasDrawn = window.IsDrawn;
        window.IsDrawn = true;
        window.TakePicture(path);
        Step();
        window.IsDrawn = wasDrawn;
    }

    public void Close()
    {
        var running = Current?.Window ?? (IDisposable?)Current?.World;
        running?.Dispose();
        _timePassed = Current?.Time.GetElapsedTime(0) ?? _timePassed;
        _connection = null;
        Current = null;
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(DataFolder, recursive: true);
    }

    private void WaitForServices() => SpinWait.SpinUntil(() => _connection is not { IsBusy: true }, MaxWaitForServices);

    private void KeepBattleServicesInStep(ServicesConnection connection)
    {
        var host = _joinedServices is { IsRunning: true } ? _joinedServices.Host : connection.OwnServices;
        host?.Battles.Rooms?.Update();

        // The matchmaker and its client run on other threads, in real time.
        if (Container.ResolveOptional<SceneManagerService>()?.NextScene == SceneType.Matchmaking)
            Thread.Sleep(TimeSpan.FromSeconds(World.Clock.RealDelta));
    }

    private Window? OpenWindow(World world)
    {
        if (_windowSize is not var (width, height))
            return null;

        var window = Window.Open(world, Game.Name, width, height, waitsForDisplay: false) ?? throw new IOException("There is no display.");

        // So that a run takes the same frames on every machine.
        world.Resources.LoadsInBackground = false;
        return window;
    }

    private sealed class ChangeMatchTask(Action<MatchData> change) : AutoCompletedTask
    {
        [Dependency] private readonly MatchData _MatchData = null!;

        protected override void AutoCompletedRun() => change(_MatchData);
    }

    private sealed record OneRun(World World, WorldTime Time, Window? Window);

    private sealed class TimeAcrossRuns(RunningGame game) : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => game.Current?.Time.GetUtcNow() ?? WorldTime.Start + game._timePassed;

        public override long GetTimestamp() => game.Current?.Time.GetTimestamp() ?? game._timePassed.Ticks;
    }
}
