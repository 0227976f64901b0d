using Brakmoor.Client.Backend;
using Common.Core.Features.ContentDelivery;

namespace Brakmoor.Client.App;

/// <summary>Loads scenes, knows which of them can be played, and records the maps on which a battle was finished.</summary>
/// <remarks>The bundle of a further map is downloaded only when the player has finished a battle on every map that is ready.</remarks>
public sealed class SceneResourceLoadingService : ILoadableService, IUnloadableService
{
    public const string SavedDataKey = "SceneLoadingSavedData";

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SceneResourcesConfigProvider _SceneResourcesConfigProvider = null!;
    [Dependency] private readonly UnsafeDataStorageService _UnsafeDataStorageService = null!;
    [Dependency] private readonly AssetBundleService _AssetBundleService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private List<AvailableSceneToLoadDescriptor> _AvailableScenesToLoad = [];
    private ResourceLoadOperation? _CurrentLoadOperation;
    private SceneLoadingSavedData _SceneLoadingSavedData = new();
    private SceneType _LastLoadedScene = SceneType.Loading;

    /// <summary>The battle map that was loaded last; null before the first one.</summary>
    public SceneType? LastGameMap { get; private set; }

    /// <summary>Raised when a scene's bundle has been found or downloaded.</summary>
    public event Action? SceneBecameReady;

    /// <summary>Each with the hash of its content, which is empty for what ships with the program.</summary>
    public List<(SceneType Scene, string Hash)> GetReadyToPlayScenes =>
        [.. from scene in _AvailableScenesToLoad where scene.ReadyToPlay select (scene.SceneName, GetSceneHash(scene))];

    public void Load()
    {
        var saved = _UnsafeDataStorageService.LoadData<SceneLoadingSavedData>(SavedDataKey);
        _SceneLoadingSavedData = saved is { LoadedScenes: not null } ? saved : new();
        _AvailableScenesToLoad =
        [
            .. _SceneResourcesConfigProvider.Config.Configs
                .Where(entry => _World.Scenes.Exists(entry.SceneName.ToString()))
                .Select(Describe),
        ];
        EngineLog.Info("service load");
        _SignalBus.Subscribe<SceneLoadEndSignal>(OnSceneLoadEnd, this);
        _SignalBus.Subscribe<GameEndSignal>(OnGameEndSignal, this);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _CurrentLoadOperation?.Cancel();
    }

    /// <summary>Replaces the loaded scenes now.</summary>
    public void LoadSceneResource(SceneType scene)
    {
        if (BundleOf(scene) != null)
            throw new NotImplementedException("loading immediately from bundle (not async) not implemented yet");

        if (_World.Scenes.Load(scene.ToString()) == null)
            throw NotLoaded(scene);
    }

    /// <summary>Invokes one of the two callbacks in a later frame.</summary>
    public void LoadSceneResourceAsync(SceneType scene, SceneMode loadSceneMode, Action callback, Action<Exception> onFailed)
    {
        if (BundleOf(scene) is { } bundleName)
            _AssetBundleService.LoadSceneResourceAsync(bundleName, scene.ToString(), OnLoaded, loadSceneMode);
        else
            _World.Scenes.LoadAsync(scene.ToString(), loadSceneMode).WhenDone(OnLoaded);

        void OnLoaded(Scene? loaded)
        {
            if (loaded == null)
                onFailed(NotLoaded(scene));
            else
                callback();
        }
    }

    // Without services every scene counts as shipped.
    private AvailableSceneToLoadDescriptor Describe(SceneResourceConfig entry) =>
        entry.BundleName is { } bundleName && _AssetBundleService.IsEnabled
            ? new(entry.SceneName, entry.GameScene, bundleName, _AssetBundleService.BundleHasAnyCachedVersion(bundleName))
            : new(entry.SceneName, entry.GameScene, BundleName: null, HasCachedVersionOnStart: true) { ReadyToPlay = true };

    private string? BundleOf(SceneType scene) => _AvailableScenesToLoad.Find(known => known.SceneName == scene)?.BundleName;

    private string GetSceneHash(AvailableSceneToLoadDescriptor scene) =>
        scene.BundleName == null ? "" : _AssetBundleService.GetBundleHash(scene.BundleName);

    private void LoadUnavailableScenes()
    {
        EngineLog.Info($"load unavailable already loading: {_CurrentLoadOperation != null}");
        if (_CurrentLoadOperation != null)
            return;

        bool notAllGameMapsLoaded = _AvailableScenesToLoad.Exists(
            scene => scene is { GameMap: true, ReadyToPlay: true } && !_SceneLoadingSavedData.LoadedScenes.Contains(scene.SceneName));
        EngineLog.Info($"notAllGameMapsLoaded{notAllGameMapsLoaded}");
        var next = _AvailableScenesToLoad.Where(scene => !scene.ReadyToPlay).MaxBy(scene => scene.HasCachedVersionOnStart);
        if (notAllGameMapsLoaded || next?.BundleName == null)
            return;

        EngineLog.Info($"start cache operation {next.BundleName} {next.SceneName}");
        _CurrentLoadOperation = _AssetBundleService.CacheBundle(next.BundleName, () => OnCached(next));
    }

    private void OnCached(AvailableSceneToLoadDescriptor scene)
    {
        EngineLog.Info($"{scene.BundleName} {scene.SceneName} cached");
        scene.ReadyToPlay = true;
        _CurrentLoadOperation = null;
        SceneBecameReady?.Invoke();
        LoadUnavailableScenes();
    }

    private void OnSceneLoadEnd(SceneLoadEndSignal signal)
    {
        EngineLog.Info($"scene loaded {signal.Scene}");
        _LastLoadedScene = signal.Scene;
        if (IsGameMap(signal.Scene))
            LastGameMap = signal.Scene;

        if (signal.Scene == SceneType.Menu)
            LoadUnavailableScenes();
    }

    private void OnGameEndSignal(GameEndSignal signal)
    {
        EngineLog.Info($"game end on {_LastLoadedScene}");
        var finished = _SceneLoadingSavedData.LoadedScenes;
        if (!IsGameMap(_LastLoadedScene) || finished.Contains(_LastLoadedScene))
            return;

        finished.Add(_LastLoadedScene);
        _UnsafeDataStorageService.SaveData(SavedDataKey, _SceneLoadingSavedData);

        // Not only in the menu, because "Next battle" leads past it.
        LoadUnavailableScenes();
    }

    private bool IsGameMap(SceneType scene) => _AvailableScenesToLoad.Exists(known => known.SceneName == scene && known.GameMap);

    private static MissingResourceException NotLoaded(SceneType scene) => new(SceneList.Folder + scene);

    /// <param name="BundleName">Null for a scene that ships with the program.</param>
    private sealed record AvailableSceneToLoadDescriptor(
        SceneType SceneName, bool GameMap, string? BundleName, bool HasCachedVersionOnStart)
    {
        /// <summary>A bundle scene is ready once its bundle has been found or downloaded in this run.</summary>
        public bool ReadyToPlay { get; set; }
    }
}

/// <summary>The maps on which the player has finished a battle, in the order first played.</summary>
public sealed class SceneLoadingSavedData
{
    public List<SceneType> LoadedScenes { get; set; } = [];
}
