/*
 * Checks that baked meshes and textures are kept in a folder and read back unchanged, and that
 * spoilt files, an unusable folder or many threads do not lose a result. Start makes a new cache
 * over the same folder, as a later start of the program would, so nothing can come from the memory
 * of an earlier cache. Recipe counts its runs in _bakes, and most tests compare that count, or the
 * number of warnings, with what they expect.
 */
using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

public sealed class BakeCacheTests : WorldTest
{
    private readonly TemporaryFolder _folder = new();
    /// <summary>
    /// Raised with Interlocked, because recipes may run on several threads.
    /// </summary>
    private int _bakes;

    /// <summary>
    /// Each way to spoil a file with its number of warnings. Damage is reported, while an empty
    /// file or one of another build is replaced silently.
    /// </summary>
    public static TheoryData<string, int> Spoilings => new() { { "cut short", 1 }, { "one bit", 1 }, { "empty", 0 }, { "other build", 0 } };

    public override void Dispose()
    {
        _folder.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_later_start_reads_what_an_earlier_one_has_baked()
    {
        Baked baked = Start(), read = Start();

        Assert.Equal(1, _bakes);
        Assert.Equal(baked.Meshes("hull").Select(Content), read.Meshes("hull").Select(Content));
        // The first hull has a cube of 12 triangles and an empty level after it. The empty one
        // must survive the file too.
        Assert.Equal([12, 0], [read.Mesh("hull").Triangles(0), read.Mesh("hull").Triangles(1)]);
        Assert.Equal(baked.Texture("paint").Pixels, read.Texture("paint").Pixels);
        Assert.True(read.Texture("paint") is { Repeats: true, HasMipmaps: true, StartsAtBottom: false });

        static byte[] Content(Mesh mesh) =>
            [.. MemoryMarshal.AsBytes(mesh.Pieces(0)[0].Vertices), .. MemoryMarshal.AsBytes(mesh.Pieces(0)[0].Indices)];
    }

    [Theory, MemberData(nameof(Spoilings))]
    public void A_spoilt_file_is_baked_anew_and_replaced(string spoiling, int warnings)
    {
        Start();
        string path = Assert.Single(Directory.GetFiles(_folder.Path));
        byte[] file = File.ReadAllBytes(path);
        if (spoiling == "one bit")
            file[file.Length / 2] ^= 1;
        // Changes the byte after the first space, which the test takes as part of the build's
        // mark.
        if (spoiling == "other build")
            file[file.IndexOf((byte)' ') + 1] ^= 1;
        File.WriteAllBytes(path, spoiling switch { "cut short" => file[..^40], "empty" => [], _ => file });

        // The first of these two starts must bake and replace the file, and the second must read
        // the replacement. With the bake at the top that makes 2; a file left spoilt would make 3.
        Start();
        Start();

        Assert.Equal(2, _bakes);
        Assert.Equal(warnings, TakeLog().Length);
    }

    [Fact]
    public void A_folder_that_cannot_be_written_costs_only_a_warning()
    {
        // A file takes the place where the cache wants its folder.
        File.WriteAllText(_folder.File("taken"), "");

        Assert.Equal(12, new BakeCache(_folder.File("taken")).Get("Cube", Recipe).Mesh("hull").Triangles());
        Assert.Equal(Severity.Warning, Assert.Single(TakeLog()).Severity);
    }

    [Fact]
    public void Threads_that_ask_at_once_share_one_bake()
    {
        var bakery = new BakeCache(_folder.Path);

        Assert.Single(BakeCache.InParallel(16, _ => bakery.Get("Cube", Recipe)).Distinct());
        Assert.Equal(1, _bakes);
    }

    [Fact]
    public void A_mesh_with_more_vertices_than_an_index_can_count_loses_no_triangle()
    {
        var (many, cube) = (new MeshData(), Shapes.Cube());
        // There must be more vertices than one piece can hold, or the mesh would not be split. The
        // result has 3000 times 12, that is 36,000 triangles.
        for (int i = 0; i < 3000; i++)
            many.Append(cube, Matrix4x4.CreateTranslation(i, 0, 0));

        var pieces = new Mesh(many).Pieces(0);

        Assert.Equal(2, pieces.Length);
        // Each piece numbers its vertices anew, so the indices differ. The positions they lead to
        // must be the same, in the same order.
        Assert.True(pieces.SelectMany(piece => piece.Indices.Select(index => piece.Vertices[index].Position))
            .SequenceEqual(many.Indices.Select(index => many.Vertices[index].Position)));
    }

    [Fact]
    public void A_prepared_result_is_baked_once_and_not_kept_in_memory()
    {
        var cache = new BakeCache(_folder.Path);
        int bakes = 0;
        Func<Baked> recipe = () =>
        {
            bakes++;
            return new Baked();
        };

        // True means that the recipe was run, false that the result was already there.
        Assert.True(cache.Prepare("Map", recipe));
        Assert.False(cache.Prepare("Map", recipe));
        // Two different objects show that neither was kept in memory, and the count of one bake
        // shows that both were read from the folder.
        Assert.NotSame(cache.GetUncached("Map", recipe), cache.GetUncached("Map", recipe));
        Assert.Equal(1, bakes);
    }

    // The name tries to leave the folder.
    private Baked Start() => new BakeCache(_folder.Path).Get("../Models/Cube", Recipe);

    private Baked Recipe()
    {
        Interlocked.Increment(ref _bakes);
        return new Baked()
            .Add("hull", new Mesh(Shapes.Cube(), new MeshData()), new Mesh(Shapes.Cube(2)))
            .Add("paint", Texture.Paint(4, (u, v) => new Vector4(u, v, 0, 1), repeats: true));
    }
}
