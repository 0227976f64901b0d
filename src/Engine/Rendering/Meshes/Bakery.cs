using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using Parallel = System.Threading.Tasks.Parallel;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Runs each recipe for meshes and textures once and keeps the result, in memory and in a file. A file serves until the
/// engine or the assembly that holds its recipe changes. Any thread may ask; who asks for what another is baking waits.
/// </summary>
/// <param name="folder">Where the files are kept; with none, results last as long as the bakery.</param>
public sealed class Bakery(string? folder)
{
    private const string Only = "";

    private readonly ConcurrentDictionary<string, Lazy<Baked>> _results = [];

    /// <summary>The one that templates use. It keeps its files beside the program until the game names a better place.</summary>
    public static Bakery Shared { get; set; } = new(Path.Combine(AppContext.BaseDirectory, "baked"));

    /// <summary>Makes several things at once, such as the levels of detail of a model, and gives them in their order.</summary>
    public static T[] SideBySide<T>(int count, Func<int, T> make)
    {
        var results = new T[count];
        Parallel.For(0, count, i => results[i] = make(i));
        return results;
    }

    /// <param name="name">Says all that the result depends on besides code, as in "Vehicles/finch/wheel".</param>
    public Baked Get(string name, Func<Baked> recipe) => Get(name, recipe, recipe);

    public Mesh Mesh(string name, Func<Mesh> recipe) => Get(name, recipe, () => new Baked().Add(Only, recipe())).Mesh(Only);

    public IReadOnlyList<Mesh> Meshes(string name, Func<IEnumerable<Mesh>> recipe) =>
        Get(name, recipe, () => new Baked().Add(Only, recipe())).Meshes(Only);

    /// <summary>Lets go of a result that is no longer shown, such as the last map; its file stays.</summary>
    public void Forget(string name) => _results.TryRemove(name, out _);

    private Baked Get(string name, Delegate recipe, Func<Baked> bake) =>
        _results.GetOrAdd(name, _ => new Lazy<Baked>(() => LoadOrBake(name, recipe.Method.Module.ModuleVersionId, bake))).Value;

    private Baked LoadOrBake(string name, Guid recipeBuild, Func<Baked> bake)
    {
        if (folder == null)
            return bake();

        string path = Path.Combine(folder, Uri.EscapeDataString(name) + ".baked");
        byte[] stamp = Encoding.UTF8.GetBytes($"{name} {recipeBuild} {typeof(Bakery).Module.ModuleVersionId}\n");
        if (Load(path, stamp) is { } loaded)
            return loaded;

        var baked = bake();
        Save(path, stamp, baked);
        return baked;
    }

    // A file: a stamp of name and builds, the content, a checksum of both.
    private static Baked? Load(string path, byte[] stamp)
    {
        try
        {
            byte[] file = File.Exists(path) ? File.ReadAllBytes(path) : [];
            int end = file.Length - sizeof(uint);
            if (end < stamp.Length || !file.AsSpan().StartsWith(stamp))
                return null;
            if (Checksum(file.AsSpan(0, end)) != BitConverter.ToUInt32(file, end))
                throw new IOException("It is damaged.");

            return Baked.Read(new BinaryReader(new MemoryStream(file, stamp.Length, end - stamp.Length)));
        }
        catch (Exception exception) when (WholeFile.IsFileTrouble(exception))
        {
            EngineLog.Warning($"{Path.GetFileName(path)} cannot be read and is baked anew: {exception.Message}");
            return null;
        }
    }

    private static void Save(string path, byte[] stamp, Baked baked)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content);
        writer.Write(stamp);
        baked.Write(writer);
        writer.Write(Checksum(content.GetBuffer().AsSpan(0, (int)content.Length)));
        try
        {
            WholeFile.Write(path, content.GetBuffer().AsSpan(0, (int)content.Length), isPrecious: false);
        }
        catch (Exception exception) when (WholeFile.IsFileTrouble(exception))
        {
            EngineLog.Warning($"{Path.GetFileName(path)} cannot be kept: {exception.Message}");
        }
    }

    private static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in bytes[^(bytes.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
