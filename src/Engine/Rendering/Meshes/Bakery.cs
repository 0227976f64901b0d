using System.Collections.Concurrent;
using Parallel = System.Threading.Tasks.Parallel;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Runs each recipe for meshes and textures once and keeps the result, in memory and in a file.
/// Any thread may ask; who asks for what another is baking waits for it.
/// </summary>
/// <param name="folder">Where the files are kept; with none, results last as long as the bakery.</param>
public sealed class Bakery(string? folder)
{
    private const string Only = "";

    private readonly ConcurrentDictionary<string, Lazy<Baked>> _results = [];

    /// <summary>The one that templates use. It keeps its files beside the program until the game names a better place.</summary>
    public static Bakery Shared { get; set; } = new(Path.Combine(AppContext.BaseDirectory, "baked"));

    /// <summary>Sounds are kept here, too.</summary>
    public BakedFiles Files { get; } = new(folder);

    /// <summary>Whether any recipe had to be run, as on a first start.</summary>
    public bool HasBaked { get; private set; }

    /// <summary>Makes several things at once, such as the levels of detail of a model, and gives them in their order.</summary>
    public static T[] SideBySide<T>(int count, Func<int, T> make)
    {
        var results = new T[count];
        Parallel.For(0, count, i => results[i] = make(i));
        return results;
    }

    /// <param name="name">Says all that the result depends on besides code, as in "Props/barrel/dented".</param>
    public Baked Get(string name, Func<Baked> recipe) => Get(name, recipe, recipe);

    public Mesh Mesh(string name, Func<Mesh> recipe) => Get(name, recipe, () => new Baked().Add(Only, recipe())).Mesh(Only);

    public IReadOnlyList<Mesh> Meshes(string name, Func<IEnumerable<Mesh>> recipe) =>
        Get(name, recipe, () => new Baked().Add(Only, recipe())).Meshes(Only);

    private Baked Get(string name, Delegate recipe, Func<Baked> bake) =>
        _results.GetOrAdd(name, _ => new Lazy<Baked>(() => Files.Load(name, recipe, Baked.Read) ?? Bake(name, recipe, bake))).Value;

    private Baked Bake(string name, Delegate recipe, Func<Baked> bake)
    {
        var baked = bake();
        HasBaked = true;
        Files.Save(name, recipe, baked.Write);
        return baked;
    }
}
