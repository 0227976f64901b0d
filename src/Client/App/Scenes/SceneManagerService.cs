using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.App;

/// <summary>
/// Switches scenes, one change at a time. All failures are handled alike: log the error, unload what was registered,
/// tell the player, and go to the menu.
/// </summary>
public sealed class SceneManagerService : ILoadableService, ISceneStatus
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly Dictionary<SceneType, SceneLoadingParameters?> _SceneLoadingParametersMap = new()
    {
        [SceneType.Loading] = null,
        [SceneType.Menu] = new MenuSceneLoadingParameters(),
        [SceneType.Matchmaking] = new MatchmakingSceneLoadingParameters(),
        [SceneType.LumberMill] = new GameSceneLoadingParameters(SceneType.LumberMill),
        [SceneType.GhostTown] = new GameSceneLoadingParameters(SceneType.GhostTown),
        [SceneType.Carrier] = new GameSceneLoadingParameters(SceneType.Carrier),
        [SceneType.Snowstorm] = new GameSceneLoadingParameters(SceneType.Snowstorm),
        [SceneType.Forest] = new GameSceneLoadingParameters(SceneType.Forest),
        [SceneType.Tutorial1] = new TutorialSceneLoadingParameters(),
    };

    private readonly Dictionary<SceneType, int> _SceneLoadsCountDict = Enum.GetValues<SceneType>().ToDictionary(scene => scene, _ => 0);

    private Change? _change;
    private bool _isCurrentUnloaded;

    /// <summary>Updated only when a scene change has succeeded.</summary>
    public SceneType CurrentSceneType { get; set; }

    public bool NextSceneLoading => _change != null;

    public SceneType? NextScene => _change?.Scene;

    /// <summary>How often each scene has finished loading in this run.</summary>
    public IReadOnlyDictionary<SceneType, int> SceneLoadsCountDict => _SceneLoadsCountDict;

    public bool IsGameScene => CurrentSceneType.IsBattleMap();

    /// <summary>The engine's active scene; an unknown scene counts as the loading scene.</summary>
    public SceneType ActiveSceneType => Enum.GetValues<SceneType>().FirstOrDefault(scene => scene.ToString() == _World.Scenes.Active.Name);

    SceneType ISceneStatus.CurrentScene => CurrentSceneType;

    /// <summary>Also true while a failure is shown, since no scene is loaded then.</summary>
    bool ISceneStatus.IsLoading => NextSceneLoading || _isCurrentUnloaded;

    public byte GetSceneLevelId(SceneType sceneType) => (byte)sceneType;

    public void Load()
    {
        CurrentSceneType = ActiveSceneType;
        foreach (var parameters in _SceneLoadingParametersMap.Values.OfType<SceneLoadingParameters>())
            _Container.BuildUp(parameters.GetType(), parameters);
    }

    /// <summary>Starts a change and returns. While another is under way, the request is dropped.</summary>
    public void LoadScene(SceneType sceneToLoad)
    {
        if (_change != null)
            return;

        var change = new Change(sceneToLoad, _SceneLoadingParametersMap.GetValueOrDefault(sceneToLoad));
        _change = change;
        UnloadCurrentScene();

        List<Task> tasks;
        try
        {
            tasks = Prepare(change);
        }
        catch (Exception exception)
        {
            SceneLoadFailed(change, null, exception);
            return;
        }

        tasks.RunTasksListAsQueue(
            () => SceneSuccessfullyLoaded(change),
            (task, exception) => SceneLoadFailed(change, task, exception),
            change.Screen?.Follow(tasks.Count));
    }

    private List<Task> Prepare(Change change)
    {
        var parameters = change.Parameters ?? throw NotInMap(change.Scene);
        if (parameters.ShowLoadingScreen)
            change.Screen = LoadingScreen.Show(_World);

        parameters.BeforeLoad();
        return parameters.LoadingTasks;
    }

    private void UnloadCurrentScene()
    {
        // After a failed change the scene is still the current one, but its services are already unloaded.
        if (_isCurrentUnloaded)
            return;

        _isCurrentUnloaded = true;
        var scene = CurrentSceneType;
        try
        {
            if (!_SceneLoadingParametersMap.TryGetValue(scene, out var parameters))
                throw NotInMap(scene);

            if (parameters == null)
            {
                EngineLog.Warning($"{scene} parameters are null");
                return;
            }

            parameters.BeforeUnload();
            RunAll(parameters.UnloadingTasks, scene);
            parameters.AfterUnload();
        }
        catch (Exception exception)
        {
            SceneUnloadFailed(scene, null, exception);
        }
    }

    private void SceneSuccessfullyLoaded(Change change)
    {
        if (_change != change)
            return;

        CurrentSceneType = change.Scene;
        _change = null;
        _isCurrentUnloaded = false;
        try
        {
            _SignalBus.FireSignal(new SceneLoadEndSignal(change.Scene));
            change.Parameters?.AfterLoad();
        }
        catch (Exception exception)
        {
            // The menu stays, since all failures lead there; and a listener may already have begun to leave this scene.
            bool mayStay = change.Scene == SceneType.Menu || _change != null;
            if (!mayStay)
            {
                GiveUp(change, null, exception);
                return;
            }

            EngineLog.Exception(exception, change.Scene);
        }

        // A listener may have begun the next change, which needs the screen for its progress or, if it has failed already, its failure.
        if (_change == null ? !_isCurrentUnloaded : _change.Screen == null)
            LoadingScreen.Hide();
        _SceneLoadsCountDict[change.Scene]++;
    }

    private void SceneLoadFailed(Change change, Task? task, Exception exception)
    {
        // A planned task reports its failure twice.
        if (_change == change)
            GiveUp(change, task, exception);
    }

    /// <summary>Unloads what a scene has registered and leads the player to the menu.</summary>
    private void GiveUp(Change change, Task? task, Exception exception)
    {
        // Until everything is unloaded, no other scene can be requested.
        _change = change;
        _isCurrentUnloaded = true;
        EngineLog.Error($"scene {change.Scene} load failed, failed task {task} exception {exception}");
        Abandon(change);
        _change = null;

        var words = change.Scene == SceneType.Menu ? LoadingText.TryAgain : LoadingText.ToHangar;
        var wayOut = new WayOut(words, () => LoadScene(SceneType.Menu));
        LoadingScreen.Show(_World).ShowFailure(LoadingText.SceneFailed, task, exception, wayOut);
    }

    private void Abandon(Change change)
    {
        bool wasQuiet = _Container.IgnoreResolveErrors;
        _Container.IgnoreResolveErrors = true;
        RunAll(change.Parameters?.AbandoningTasks ?? [], change.Scene);
        _Container.IgnoreResolveErrors = wasQuiet;
    }

    /// <summary>Runs every task even if one fails, so that no service leaks into the next scene.</summary>
    private static void RunAll(List<Task> unloadingTasks, SceneType scene)
    {
        foreach (var task in unloadingTasks)
            task.RunTask(() => { }, (failed, exception) => SceneUnloadFailed(scene, failed, exception));
    }

    private static void SceneUnloadFailed(SceneType scene, Task? task, Exception exception) =>
        EngineLog.Error($"scene {scene} unload failed, failed task {task} exception {exception}");

    private static KeyNotFoundException NotInMap(SceneType scene) => new($"key {scene} not found in parameters map");

    private sealed class Change(SceneType scene, SceneLoadingParameters? parameters)
    {
        public SceneType Scene => scene;
        public SceneLoadingParameters? Parameters => parameters;
        public LoadingScreen? Screen { get; set; }
    }
}
