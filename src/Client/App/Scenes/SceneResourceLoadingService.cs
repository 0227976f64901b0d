using Brakmoor.Client.Backend;

namespace Brakmoor.Client.App;

/// <summary>Loads scenes, knows which of them can be played, and records the maps on which a battle was finished.</summary>
public sealed class SceneResourceLoadingService : ILoadableService, IUnloadableService
{
    public const string SavedDataKey = "SceneLoadingSavedData";

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SceneResourcesConfigProvider _ConfigProvider = null!;
    [Dependency] private readonly UnsafeDataStorageService _Storage = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private SceneLoadingSavedData _SceneLoadingSavedData = new();
    private SceneType _LastLoadedScene = SceneType.Loading;

    /// <summary>Each with the hash of its content, which is empty for what ships with the program.</summary>
    public List<(SceneType Scene, string Hash)> GetReadyToPlayScenes =>
        [.. from entry in Entries where _World.Scenes.Exists(entry.SceneName.ToString()) select (entry.SceneName, "")];

    private IReadOnlyList<SceneResourceConfig> Entries => _ConfigProvider.Config.Configs;

    public void Load()
    {
        _SceneLoadingSavedData = _Storage.LoadData<SceneLoadingSavedData>(SavedDataKey) is { LoadedScenes: not null } saved ? saved : new();
        EngineLog.Info("service load");
        _SignalBus.Subscribe<SceneLoadEndSignal>(OnSceneLoadEnd, this);
        _SignalBus.Subscribe<GameEndSignal>(OnGameEndSignal, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>Replaces the loaded scenes now.</summary>
    public void LoadSceneResource(SceneType scene)
    {
        if (_World.Scenes.Load(scene.ToString()) == null)
            throw NotLoaded(scene);
    }

    /// <summary>Invokes one of the two callbacks in a later frame.</summary>
    public void LoadSceneResourceAsync(SceneType scene, SceneMode loadSceneMode, Action callback, Action<Exception> onFailed) =>
        _World.Scenes.LoadAsync(scene.ToString(), loadSceneMode).WhenDone(loaded =>
        {
            if (loaded == null)
                onFailed(NotLoaded(scene));
            else
                callback();
        });

    private void OnSceneLoadEnd(SceneLoadEndSignal signal)
    {
        EngineLog.Info($"scene loaded {signal.Scene}");
        _LastLoadedScene = signal.Scene;
    }

    private void OnGameEndSignal(GameEndSignal signal)
    {
        EngineLog.Info($"game end on {_LastLoadedScene}");
        var finished = _SceneLoadingSavedData.LoadedScenes;
        if (finished.Contains(_LastLoadedScene) || !Entries.Any(entry => entry.SceneName == _LastLoadedScene && entry.GameScene))
            return;

        finished.Add(_LastLoadedScene);
        _Storage.SaveData(SavedDataKey, _SceneLoadingSavedData);
    }

    private static MissingResourceException NotLoaded(SceneType scene) => new(SceneList.Folder + scene);
}

/// <summary>The maps on which the player has finished a battle, in the order first played.</summary>
public sealed class SceneLoadingSavedData
{
    public List<SceneType> LoadedScenes { get; set; } = [];
}
