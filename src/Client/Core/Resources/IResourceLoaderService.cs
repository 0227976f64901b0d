namespace Brakmoor.Client.Core;

/// <summary>
/// Loads shipped resources by path. A missing resource or a wrong type gives null; only the on-scene methods log it.
/// The asynchronous forms call back once, in a later frame.
/// </summary>
public interface IResourceLoaderService
{
    T? LoadResource<T>(string path, string name) where T : class;

    T? LoadResource<T>(ResourceAsset resourceAsset) where T : class;

    /// <summary>For a template this returns the prototype, which is only for reading and for <see cref="Instances"/>.</summary>
    T? LoadResource<T>(string fullPath) where T : class;

    /// <summary>Instantiates a template below the parent, or at the root of the active scene.</summary>
    T? LoadResourceOnScene<T>(string fullPath, SceneObject? parent = null, bool worldPositionStays = false) where T : class;

    /// <summary>Instantiates a template at a world position.</summary>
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
