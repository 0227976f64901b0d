using Brakmoor.Client.Content;
using Brakmoor.Engine.Platform;

namespace Brakmoor.Client.App;

/// <summary>Uses the player's time in the menu: frees the last battle's map, and bakes the ready maps in the background.</summary>
public sealed class MapBakingService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly SceneResourceLoadingService _SceneResourceLoadingService = null!;

    private readonly CancellationTokenSource _leaving = new();

    public void Load()
    {
        if (!_World.Application.HasWindow)
            return;

        // The loading screen still hides the wait. The map's meshes and textures are released when they are collected.
        if (_SceneManager.IsGameScene || _SceneManager.CurrentSceneType == SceneType.Tutorial1)
        {
            Garbage.CollectInBackground();
            Garbage.ReleaseNative();
        }

        if (!_World.Resources.LoadsInBackground)
            return;

        _SignalBus.Subscribe<SceneLoadEndSignal>(_ => BakeReadyMaps(), this);
        _SceneResourceLoadingService.SceneBecameReady += BakeReadyMaps;
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _SceneResourceLoadingService.SceneBecameReady -= BakeReadyMaps;
        _leaving.Cancel();
    }

    private void BakeReadyMaps()
    {
        var ready = _SceneResourceLoadingService.GetReadyToPlayScenes.Select(entry => MapScenes.All.GetValueOrDefault(entry.Scene));
        BackgroundWarmUp.ForMaps([.. ready.OfType<MapScenery>()], _leaving.Token);
    }
}
