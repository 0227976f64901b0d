namespace Brakmoor.Client.Core;

/// <summary>Loads the world's resources for the game's code. It caches nothing itself.</summary>
public sealed class ResourceLoaderService : IResourceLoaderService
{
    [Dependency] private readonly World _World = null!;

    public T? LoadResource<T>(string path, string name) where T : class => LoadResource<T>(path + name);

    public T? LoadResource<T>(ResourceAsset resourceAsset) where T : class => LoadResource<T>(resourceAsset.Path, resourceAsset.Name);

    public T? LoadResource<T>(string fullPath) where T : class => _World.Resources.Load<T>(fullPath);

    public T? LoadResourceOnScene<T>(string fullPath, SceneObject? parent = null, bool worldPositionStays = false) where T : class =>
        Spawn<T>(fullPath, parent, worldPositionStays, pose: null);

    public T? LoadResourceOnScene<T>(string fullPath, Vector3 position, Quaternion rotation, SceneObject? parent = null) where T : class =>
        Spawn<T>(fullPath, parent, worldPositionStays: false, (position, rotation));

    public void LoadResourceAsync<T>(string fullPath, Action<T?>? callback) where T : class =>
        _World.Resources.LoadAsync<T>(fullPath).WhenDone(asset => callback?.Invoke(asset));

    public void LoadResourceAsync<T>(string path, string name, Action<T?>? callback) where T : class =>
        LoadResourceAsync(path + name, callback);

    public void LoadResourceAsync<T>(ResourceAsset resourceAsset, Action<T?>? callback) where T : class =>
        LoadResourceAsync(resourceAsset.Path, resourceAsset.Name, callback);

    public void LoadResourceOnSceneAsync<T>(
        string fullPath, Action<T?>? callback, SceneObject? parent = null, bool worldPositionStays = false) where T : class =>
        SpawnLater(fullPath, () => LoadResourceOnScene<T>(fullPath, parent, worldPositionStays), callback);

    public void LoadResourceOnSceneAsync<T>(
        string fullPath, Action<T?>? callback, Vector3 position, Quaternion rotation, SceneObject? parent = null) where T : class =>
        SpawnLater(fullPath, () => LoadResourceOnScene<T>(fullPath, position, rotation, parent), callback);

    public T[] LoadAllResources<T>(string path) where T : class => _World.Resources.LoadAll<T>(path);

    private T? Spawn<T>(string fullPath, SceneObject? parent, bool worldPositionStays, (Vector3 Position, Quaternion Rotation)? pose)
        where T : class
    {
        var root = LoadResource<Template>(fullPath)?.Create();
        if (root?.As<T>() is not { } instance)
        {
            EngineLog.Error($"template to spawn is null {fullPath}");
            return null;
        }

        // Set as local values before it is added to the world, so that its created callbacks see the final pose.
        if (pose is var (position, rotation))
        {
            root.Transform.LocalPosition = parent?.Transform.InverseTransformPoint(position) ?? position;
            root.Transform.LocalRotation = parent == null ? rotation : Quaternion.Conjugate(parent.Transform.Rotation) * rotation;
        }

        _World.Place(root, parent, worldPositionStays);
        return instance;
    }

    /// <summary>The callback is invoked even if the builder fails or the parent has been destroyed meanwhile.</summary>
    private void SpawnLater<T>(string fullPath, Func<T?> spawn, Action<T?>? callback) where T : class =>
        LoadResourceAsync<Template>(fullPath, _ =>
        {
            T? instance = null;
            try
            {
                instance = spawn();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, fullPath);
            }

            callback?.Invoke(instance);
        });
}
