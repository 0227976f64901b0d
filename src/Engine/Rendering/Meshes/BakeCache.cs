using System.Collections.Concurrent;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Runs each recipe for meshes and textures once and keeps the result, in memory and in a file.
/// Thread-safe: a request for something that another thread is baking waits for it.
/// </summary>
/// <param name="folder">The cache folder. If null, results are kept in memory only.</param>
public sealed class BakeCache(string? folder)
{
    private const string Only = "";

    private readonly ConcurrentDictionary<string, Lazy<Baked>> _results = [];
    private readonly ConcurrentDictionary<string, Lock> _locks = [];

    /// <summary>The instance that templates use. Its files are beside the program until the game sets another folder.</summary>
    public static BakeCache Shared { get; set; } = new(Path.Combine(AppContext.BaseDirectory, "baked"));

    /// <summary>Sounds are kept here, too.</summary>
    public BakedFiles Files { get; } = new(folder);

    /// <summary>Computes several results in parallel, such as a model's levels of detail, and returns them in order.</summary>
    public static T[] InParallel<T>(int count, Func<int, T> make)
    {
        var results = new T[count];
        Cores.For(count, i => results[i] = make(i));
        return results;
    }

    /// <param name="name">The cache key. Must include every input besides code, as in "Props/barrel/dented".</param>
    public Baked Get(string name, Func<Baked> recipe) => Get(name, recipe, recipe);

    public Mesh Mesh(string name, Func<Mesh> recipe) => Get(name, recipe, () => new Baked().Add(Only, recipe())).Mesh(Only);

    /// <summary>Loads or bakes a large result without keeping it in memory: it is freed when the caller drops it.</summary>
    public Baked GetUncached(string name, Func<Baked> recipe)
    {
        lock (LockOf(name))
            return Files.Load(name, recipe, Baked.Read) ?? Bake(name, recipe, recipe);
    }

    /// <summary>Writes the file for a later <see cref="GetUncached"/>. Returns false if it exists already.</summary>
    public bool Prepare(string name, Func<Baked> recipe)
    {
        lock (LockOf(name))
        {
            if (Files.Has(name, recipe))
                return false;

            Bake(name, recipe, recipe);
            return true;
        }
    }

    private Lock LockOf(string name) => _locks.GetOrAdd(name, _ => new Lock());

    private Baked Get(string name, Delegate recipe, Func<Baked> bake) =>
        _results.GetOrAdd(name, _ => new Lazy<Baked>(() => Files.Load(name, recipe, Baked.Read) ?? Bake(name, recipe, bake))).Value;

    private Baked Bake(string name, Delegate recipe, Func<Baked> bake)
    {
        var baked = bake();
        Files.Save(name, recipe, baked.Write);
        return baked;
    }
}
