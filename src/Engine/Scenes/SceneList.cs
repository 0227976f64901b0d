namespace Brakmoor.Engine.Scenes;

/// <summary>The loaded scenes of a world. The scene "Menu" is the template "Scenes/Menu".</summary>
public sealed class SceneList
{
    public const string Folder = "Scenes/";

    private readonly World _world;
    private readonly List<Scene> _loaded = [];

    internal SceneList(World world)
    {
        _world = world;
        Lasting = new Scene(world, "Lasting");
        Active = new Scene(world, "Empty");
        _loaded.Add(Active);
    }

    /// <summary>Another scene has become the active one.</summary>
    public event Action<Scene>? ActiveChanged;

    /// <summary>Where objects without a parent are put.</summary>
    public Scene Active { get; private set; }

    /// <summary>Holds what survives all loads. It is never active, and not one of the loaded scenes.</summary>
    public Scene Lasting { get; }

    public IReadOnlyList<Scene> Loaded => _loaded;

    public Scene? Find(string name) => _loaded.FindLast(scene => scene.Name == name);

    public bool Exists(string name) => _world.Resources.Load<Template>(Folder + name) != null;

    /// <summary>Loads a scene now. If it is unknown or cannot be built, logs that, changes nothing and returns null.</summary>
    public Scene? Load(string name, SceneMode mode = SceneMode.Single) => Open(name, Build(name), mode);

    /// <summary>Loads a scene in a later frame. Its objects have been created by the time that the load is done.</summary>
    public Loading<Scene> LoadAsync(string name, SceneMode mode = SceneMode.Single)
    {
        bool isHeavy = _world.Resources.Load<Template>(Folder + name)?.IsHeavy ?? false;
        return _world.Resources.Loads.Start(() => Build(name), root => Open(name, root, mode), isHeavy);
    }

    /// <summary>Destroys a scene's objects now. The last loaded scene stays.</summary>
    public bool Unload(Scene scene)
    {
        if (_loaded.Count == 1 || !_loaded.Contains(scene))
            return false;

        scene.Clear();
        _loaded.Remove(scene);
        if (Active == scene)
            Activate(_loaded[^1]);
        return true;
    }

    /// <summary>Unloads in a later frame; the result is the scene, or null if it was not loaded.</summary>
    public Loading<Scene> UnloadAsync(string name) =>
        _world.Resources.Loads.Start(() => Find(name), scene => scene != null && Unload(scene) ? scene : null, isHeavy: false);

    /// <summary>Makes a loaded scene the active one.</summary>
    public bool Activate(Scene scene)
    {
        if (!_loaded.Contains(scene))
            return false;

        if (Active != scene)
        {
            Active = scene;
            ActiveChanged.CallEach(scene);
        }
        return true;
    }

    internal void Clear()
    {
        foreach (var scene in _loaded.ToArray())
            scene.Clear();
        Lasting.Clear();
    }

    private SceneObject? Build(string name)
    {
        try
        {
            if (_world.Resources.Load<Template>(Folder + name) is { } template)
                return template.Create();

            EngineLog.Error($"There is no scene \"{name}\".");
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, Folder + name);
        }
        return null;
    }

    private Scene? Open(string name, SceneObject? root, SceneMode mode)
    {
        if (root == null)
            return null;

        var scene = new Scene(_world, name);
        _loaded.Add(scene);
        if (mode == SceneMode.Single)
        {
            // The active scene is unloaded last, because it receives objects that the others create while unloading.
            foreach (var former in _loaded.SkipLast(1).OrderBy(former => former == Active).ToArray())
                Unload(former);
        }
        scene.Add(root);
        return scene;
    }
}
