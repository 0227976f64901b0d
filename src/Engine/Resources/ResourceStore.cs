using System.Reflection;

namespace Brakmoor.Engine.Resources;

/// <summary>
/// Templates, assets and files by path ("/" between folders, no extension). Loaded resources are cached, so a path always
/// returns the same object. A missing resource returns null; the caller decides whether to log that.
/// </summary>
public sealed class ResourceStore
{
    private readonly SortedDictionary<string, Lazy<object?>> _entries = new(StringComparer.Ordinal);

    // Background loads read while the main thread may add entries. No resource is created under this lock.
    private readonly Lock _lock = new();

    /// <summary>Whether heavy loads run on other threads. If not, every load completes in the next frame, which suits tests.</summary>
    public bool LoadsInBackground { get => Loads.UsesThreads; set => Loads.UsesThreads = value; }

    /// <summary>The thread priority of heavy loads.</summary>
    public ThreadPriority BackgroundPriority { get => Loads.Priority; set => Loads.Priority = value; }

    internal Loads Loads { get; } = new();

    /// <summary>Ids in paths can come from other players: a path must stay below the root of the resources.</summary>
    public static bool IsValidPath(string? path) =>
        !string.IsNullOrEmpty(path)
        && path[0] != '/'
        && !path.Contains("..", StringComparison.Ordinal)
        && path.AsSpan().IndexOfAny('\\', ':') < 0;

    /// <summary>Adds what the assembly declares as a template, an asset or a catalogue.</summary>
    public void AddFrom(Assembly assembly) => Declarations.AddTo(this, assembly);

    /// <summary>Adds every file below a folder as a <see cref="FileAsset"/>.</summary>
    public void AddFiles(string folder)
    {
        var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories);
        foreach (string file in files.Where(file => !WholeFile.IsLeftOver(file)))
        {
            string path = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            AddAsset(path, () => new FileAsset(File.ReadAllBytes(file)));
        }
    }

    public void AddTemplate(string path, Func<SceneObject> build) => Add(new Template(path, build));

    public void Add(Template template) => AddAsset(template.Path, () => template);

    /// <param name="make">Runs once, on the first load. If it throws, that is logged and the asset is missing.</param>
    public void AddAsset(string path, Func<object> make)
    {
        if (!IsValidPath(path))
            throw new ArgumentException($"\"{path}\" is not a valid resource path.", nameof(path));
        lock (_lock)
        {
            if (!_entries.TryAdd(path, new Lazy<object?>(() => Make(path, make))))
                throw new ArgumentException($"Two resources have the path \"{path}\".", nameof(path));
        }
    }

    public bool Contains(string path) => EntryAt(path) != null;

    /// <summary>
    /// Returns the asset or <see cref="Template"/> if it is a <typeparamref name="T"/>. For a template, a
    /// <see cref="SceneObject"/> or a root component can also be requested; they come from its prototype.
    /// </summary>
    public T? Load<T>(string path) where T : class
    {
        if (!IsValidPath(path))
        {
            EngineLog.Error($"The resource path \"{path}\" was refused.");
            return null;
        }
        return As<T>(EntryAt(path)?.Value);
    }

    /// <summary>Like <see cref="Load"/>, but completes in a later frame.</summary>
    /// <param name="isHeavy">The asset is slow to create, and may be created on a background thread.</param>
    public Loading<T> LoadAsync<T>(string path, bool isHeavy = false) where T : class =>
        Loads.Start(() => Load<T>(path), loaded => loaded, isHeavy);

    /// <summary>Everything of one type at a path or anywhere below it, in ordinal order of the paths.</summary>
    public T[] LoadAll<T>(string path) where T : class => [.. PathsUnder(path).Select(Load<T>).OfType<T>()];

    /// <summary>Returns the path itself, if it exists, and all paths below it, in ordinal order.</summary>
    public IEnumerable<string> PathsUnder(string path)
    {
        string own = path.TrimEnd('/'), folder = own + "/";
        lock (_lock)
            return [.. _entries.Keys.Where(key => own == "" || key == own || key.StartsWith(folder, StringComparison.Ordinal))];
    }

    /// <summary>Creates an inert instance of a template. Logs and returns null if the template is missing.</summary>
    public SceneObject? Create(string path) => Need(path)?.Create();

    /// <summary>Creates an inert instance of a template and returns a root component. Logs and returns null if it is missing.</summary>
    public T? Create<T>(string path) where T : class => Need(path)?.Create<T>();

    private Lazy<object?>? EntryAt(string path)
    {
        lock (_lock)
            return _entries.GetValueOrDefault(path);
    }

    private Template? Need(string path)
    {
        var template = Load<Template>(path);
        if (template == null && IsValidPath(path))
            EngineLog.Error($"There is no template \"{path}\".");
        return template;
    }

    private static T? As<T>(object? resource) where T : class => resource switch
    {
        T found => found,
        Template template when typeof(T) == typeof(SceneObject) => template.Prototype as T,
        Template template when typeof(T).IsInterface || typeof(T).IsAssignableTo(typeof(Component)) => template.Prototype.Get<T>(),
        _ => null,
    };

    private static object? Make(string path, Func<object> make)
    {
        try
        {
            return make();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, path);
            return null;
        }
    }
}
