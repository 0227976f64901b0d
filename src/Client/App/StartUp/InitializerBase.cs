using Brakmoor.Client.Backend;
using Brakmoor.Client.Content;
using EngineDI.Base;

namespace Brakmoor.Client.App;

/// <summary>Starts the application from the scene that contains it. Only the first initializer of a run has any effect.</summary>
public abstract class InitializerBase : Component
{
    /// <summary>Start-up's share of the loading bar; the rest is for the first scene.</summary>
    private const float ShareOfProgress = 0.7f;

    /// <summary>The settings may not be loaded yet; without a limit, showing a message would keep a processor core busy.</summary>
    private const int FailureFrameRate = 30;

    public MatchmakerConnectionSettingsProvider MatchmakerConnectionSettings { get; init; } = new(new MatchmakerConnectionSettings());

    public PhotonConnectionSettingsProvider PhotonConnectionSettings { get; init; } = new(new PhotonConnectionSettings());

    public LocalizationSettings LocalizationSettings { get; init; } = new();

    public ABTestSettings ABTestSettings { get; init; } = new();

    public GameLevelsSettings GameLevelsSettings { get; init; } = new() { AvailableLevels = [.. MapScenes.All.Keys] };

    public bool Disabled { get; init; }

    public bool Complete { get; private set; }

    protected abstract List<Task> ServicesInitializationTasks { get; }

    /// <summary>All start-up tasks, in order.</summary>
    protected virtual List<Task> StartUpTasks => [.. InitializationParameters.BaseTasks, .. ServicesInitializationTasks];

    protected override void OnCreated()
    {
        if (Disabled)
        {
            EngineLog.Warning($"initializer disabled {GetType()}");
            return;
        }

        EngineLog.Info($"start initialization on awake {GetType()}");
        var run = ContainerHolder.StateOf<Run>();
        if (run.InitializationRequested)
        {
            EngineLog.Warning("initialization already requested");
            return;
        }

        run.InitializationRequested = true;
        RegisterSettings(ContainerHolder.Container);
        var tasks = StartUpTasks;
        var advance = LoadingScreen.Show(World).Follow(tasks.Count, upTo: ShareOfProgress);
        tasks.RunTasksListAsQueue(ServicesInitializationComplete, ServicesInitializationFailed, advance);
    }

    /// <summary>Enters the game. Responsible for hiding the loading screen.</summary>
    protected virtual void EnterGame() => LoadingScreen.Hide();

    private void RegisterSettings(Container container)
    {
        var matchmaker = MatchmakerConnectionSettings.MatchmakerConnectionSettings;
        var rooms = PhotonConnectionSettings.PhotonConnectionSettings;
        matchmaker.UpdateSettings();
        rooms.UpdateSettings();
        container
            .RegisterInstance(matchmaker)
            .RegisterInstance(rooms)
            .RegisterInstance(LocalizationSettings)
            .RegisterInstance(ABTestSettings)
            .RegisterInstance(GameLevelsSettings);
    }

    private void ServicesInitializationComplete()
    {
        EngineLog.Info("services initialization complete");
        Complete = GameInitState.InitComplete = true;
        try
        {
            EnterGame();
        }
        catch (Exception exception)
        {
            ServicesInitializationFailed(null, exception);
        }
    }

    /// <summary>
    /// Reports a failure that came before the start-up lists. Loads the texts first, so that it is in the player's language.
    /// </summary>
    internal static void FailBeforeStart(Exception exception)
    {
        ContainerHolder.Container.RegisterInstance(new LocalizationSettings()).RegisterInstance(new SignalBus());
        List<Task> loadTexts = [new DefinitionsInitializationTask(), new LocalizationInitializationTask()];
        loadTexts.RunTasksListAsQueue(
            () => ServicesInitializationFailed(null, exception), (_, _) => ServicesInitializationFailed(null, exception));
    }

    /// <summary>Some services are already loaded and cannot be unloaded, so retrying requires a restart.</summary>
    internal static void ServicesInitializationFailed(Task? task, Exception exception)
    {
        EngineLog.Error($"initialization task failed task: {task} exception:{exception}");
        var world = ContainerHolder.World;
        world.Application.TargetFrameRate = FailureFrameRate;
        var restart = new WayOut(LoadingText.TryAgain, world.Application.Restart);
        LoadingScreen.Show(world).ShowFailure(LoadingText.StartFailed, task, exception, restart);

        SignalBus? bus = null;
        if (ContainerExtensions.GetDependencyIfReady(ref bus))
            bus.FireSignal(new ErrorShownSignal("loading", task?.GetType().Name ?? ""));
    }

    private sealed class Run
    {
        public bool InitializationRequested { get; set; }
    }
}
