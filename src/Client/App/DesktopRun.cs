using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Brakmoor.Client.Backend;
using Brakmoor.Engine.Platform;
using EngineDI.Base;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Client.App;

/// <summary>Runs the game in a window until the window closes. Everything is saved on closing.</summary>
public sealed class DesktopRun(string dataFolder, LaunchOptions launch, TimeProvider time)
{
    private const int Width = 1280, Height = 720;

    private static readonly TimeSpan MaxTimeUndrawn = TimeSpan.FromMilliseconds(30);

    private readonly string _cacheFolder = System.IO.Path.Combine(dataFolder, "cache");

    private bool _isFirstStart;

    public enum Outcome
    {
        NoWindow,
        Quit,
        Restart,
    }

    public Outcome Play()
    {
        _isFirstStart = !Directory.Exists(_cacheFolder);
        UseCaches();
        BackgroundWarmUp.ForFonts();
        BackgroundWarmUp.ForPoster();
        BackgroundWarmUp.ForRequests();
        var making = BackgroundTask.Run(MakeWorld);
        var stocking = BackgroundTask.Run(() => Stock(making.Result));
        var connecting = BackgroundTask.Run(() => ServicesConnection.Open(launch, making.Result, time));
        var logging = BackgroundTask.Run(() => new EngineAppender(making.Result, time).Install());

        using var window = Window.Open(() => making.Result, Game.Name, Width, Height);
        if (window == null)
            return Outcome.NoWindow;

        // Any earlier, compiling ahead would compete with opening the window.
        var profiling = BackgroundTask.Run(() => ProfileOptimization.StartProfile("start.profile"));
        window.FitToMonitor();
        window.SetIcon(ReadIcon());
        var world = window.World;
        using var onShutdown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal => QuitCleanly(world.Application, signal));
        world.Random.Seed(time.GetUtcNow().Ticks);
        world.Audio.Random.Seed(time.GetTimestamp());
        ContainerHolder.Open(world, time);
        LoadingScreen.Show(world);
        window.Frame();
        LogTime("first picture");

        Start(world, [stocking, logging, profiling], () => connecting.GetAwaiter().GetResult());
        RunLoadingScreen(window);
        LogTime("end of loading");

        // Stops recording the JIT profile. Writing it would stall the first frame in the hangar.
        BackgroundTask.Run(() => ProfileOptimization.StartProfile(null));
        if (world.Scenes.Active.Name != nameof(SceneType.Tutorial1))
            BackgroundWarmUp.ForBattle();
        window.Run();
        return world.Application.WantsToRestart ? Outcome.Restart : Outcome.Quit;
    }

    /// <summary>Says that another game is using the data folder, without touching that folder.</summary>
    public Outcome RefuseSecondGame()
    {
        BakeCache.Shared = new BakeCache(folder: null);
        var world = GameWorld.Create();
        using var window = Window.Open(() => world, Game.Name, Width, Height);
        ContainerHolder.Open(world, time);
        InitializerBase.FailBeforeStart(
            new TaskFailedException(FailureText.Under("Error/AlreadyRunning"), $"Another game is already using {dataFolder}."));
        if (window == null)
            return Outcome.NoWindow;

        window.FitToMonitor();
        window.Run();
        return world.Application.WantsToRestart ? Outcome.Restart : Outcome.Quit;
    }

    /// <summary>Caches meshes, sounds and the start-up JIT profile, which the next start compiles on another core.</summary>
    private void UseCaches()
    {
        BakeCache.Shared = new BakeCache(_cacheFolder);
        ProfileOptimization.SetProfileRoot(_cacheFolder);
    }

    private World MakeWorld()
    {
        ContentRepair.Run(Game.ContentFolder, time);
        BackgroundWarmUp.ForLoadingScreen();
        WholeFile.DeleteDrafts(dataFolder);
        return new World(dataFolder);
    }

    private void Stock(World world)
    {
        GameWorld.RegisterResources(world);
        BackgroundWarmUp.ForServices(world, time);
    }

    private void Start(World world, BackgroundTask[] groundwork, Func<ServicesConnection> connect)
    {
        try
        {
            BackgroundTask.WhenAll(groundwork).GetAwaiter().GetResult();
        }
        catch (Exception exception)
        {
            InitializerBase.ServicesInitializationFailed(null, exception);
            return;
        }

        // The profile is not loaded yet, so this is a guess; a wrong one only costs time.
        if (_isFirstStart)
            BackgroundWarmUp.ForFirstBattle();
        else
            BackgroundWarmUp.ForHangar(world);

        if (GameWorld.TryConnect(world, launch, connect))
            world.Scenes.Load(nameof(SceneType.Loading));
    }

    /// <summary>Many start-up tasks take one frame each. While they keep finishing, frames do not wait for the display.</summary>
    private void RunLoadingScreen(Window window)
    {
        long lastPicture = time.GetTimestamp();
        while (window.IsOpen && window.World.Find<LoadingScreen>() is { IsLeaving: false } screen)
        {
            float progress = screen.Progress;
            window.Frame();
            if (window.IsDrawn)
                lastPicture = time.GetTimestamp();

            bool isAdvancing = screen.Progress > progress && !GameInitState.InitComplete;
            window.IsDrawn = !isAdvancing || time.GetElapsedTime(lastPicture) >= MaxTimeUndrawn;
        }

        window.IsDrawn = true;
    }

    /// <summary>The system shuts down: everything is saved as on closing. A second signal ends a game that does not answer.</summary>
    private static void QuitCleanly(Application application, PosixSignalContext signal)
    {
        signal.Cancel = !application.WantsToQuit;
        application.Quit();
    }

    private static byte[] ReadIcon()
    {
        using var file = typeof(DesktopRun).Assembly.GetManifestResourceStream("Icon.png") ?? throw new FileNotFoundException("Icon.png");
        return new BinaryReader(file).ReadBytes((int)file.Length);
    }

    private void LogTime(string moment)
    {
        using var process = Process.GetCurrentProcess();
        EngineLog.Info($"{moment} after {(time.GetUtcNow() - process.StartTime).TotalSeconds:0.00} s");
    }
}
