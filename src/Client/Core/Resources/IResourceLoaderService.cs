namespace Brakmoor.Client.Core;

/// <summary>
/// Loads what ships with the game, by path. What is missing or of another type gives none; only the on-scene forms log it.
/// The asynchronous forms call back once, in a later frame.
/// </summary>
public interface IResourceLoaderService
{
    T? LoadResource<T>(string path, string name) where T : class;

    T? LoadResource<T>(ResourceAsset resourceAsset) where T : class;

    /// <summary>Of a template this gives the prototype, which is for reading and for <see cref="Instances"/>.</summary>
    T? LoadResource<T>(string fullPath) where T : class;

    /// <summary>A new instance of a template below the parent, or at the top of the active scene.</summary>
    T? LoadResourceOnScene<T>(string fullPath, SceneObject? parent = null, bool worldPositionStays = false) where T : class;

    /// <summary>A new instance of a template at a place in the world.</summary>
    T? LoadResourceOnScene<T>(string fullPath, Vector3 position, Quaternion rotation, SceneObject? parent = null) where T : class;

    void LoadResourceAsync<T>(string fullPath, Action<T?>? callback) where T : class;

    void LoadResourceAsync<T>(string path, string name, Action<T?>? callback) where T : class;

    void LoadResourceAsync<T>(ResourceAsset resourceAsset, Action<T?>? callback) where T : class;

    void LoadResourceOnSceneAsync<T>(string fullPath, Action<T?>? callback, SceneObject? parent = null, bool worldPositionStays = false)
        where T : class;

    void LoadResourceOnSceneAsync<T>(
        string fullPath, Action<T?>? callback, Vector3 position, Quaternion rotation, SceneObject? parent = null) where T : class;

    T[] LoadAllResources<T>(string path) where T : class;
}
