using Common.Core.Features.ContentDelivery;
using MorvelLib.ServerClientUtils;

namespace Brakmoor.Client.Toolbox;

/// <summary>More operations of the backend's services.</summary>
public static class BackendExtensions
{
    /// <summary>Obsolete: it only logs that.</summary>
    public static void ClearAllRequests(this RequestQueue _) => EngineLog.Error("That method is obsolete");

    /// <summary>Can also load the scene of a bundle in one frame. It then replaces all others, whatever the mode, without a callback.</summary>
    public static ResourceLoadOperation LoadSceneResourceAsync(
        this AssetBundleService bundles, string bundleName, string sceneName, bool sceneAsyncLoad, Action<Scene?> callback, SceneMode mode) =>
        sceneAsyncLoad
            ? bundles.LoadSceneResourceAsync(bundleName, sceneName, callback, mode)
            : bundles.OpenBundle(bundleName, close =>
            {
                ContainerHolder.World.Scenes.Load(sceneName);
                close();
            });
}
