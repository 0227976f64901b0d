namespace Brakmoor.Client.App;

/// <summary>Loads scenes, knows which of them can be played, and records the maps on which a battle was finished.</summary>
public sealed class SceneResourceLoadingService
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SceneResourcesConfigProvider _ConfigProvider = null!;

    /// <summary>Each with the hash of its content, which is empty for what ships with the program.</summary>
    public List<(SceneType Scene, string Hash)> GetReadyToPlayScenes =>
        [.. from entry in Entries where _World.Scenes.Exists(entry.SceneName.ToString()) select (entry.SceneName, "")];

    private IReadOnlyList<SceneResourceConfig> Entries => _ConfigProvider.Config.Configs;

    /// <summary>Replaces the loaded scenes now.</summary>
    public void LoadSceneResource(SceneType scene)
    {
        if (_World.Scenes.Load(scene.ToString()) == null)
            throw NotLoaded(scene);
    }

    /// <summary>Calls one of the two back in a later frame.</summary>
    public void LoadSceneResourceAsync(SceneType scene, SceneMode loadSceneMode, Action callback, Action<Exception> onFailed) =>
        _World.Scenes.LoadAsync(scene.ToString(), loadSceneMode).WhenDone(loaded =>
        {
            if (loaded == null)
                onFailed(NotLoaded(scene));
            else
                callback();
        });

    private static MissingResourceException NotLoaded(SceneType scene) => new(SceneList.Folder + scene);
}
