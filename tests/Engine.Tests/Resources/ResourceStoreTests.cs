/*
 * Checks how templates and assets are found by path, built, prepared in advance and loaded later,
 * and how files are written whole. The constructor registers what the attributes in this assembly
 * declare, so the private classes at the end supply the paths that the tests ask for. Tests that
 * need real files add a temporary folder of their own.
 */
namespace Brakmoor.Engine.Tests.Resources;

public sealed class ResourceStoreTests : WorldTest
{
    public ResourceStoreTests() => Store.AddFrom(typeof(Crate).Assembly);

    private ResourceStore Store => World.Resources;

    [Fact]
    public void Every_form_of_template_is_found_and_all_come_in_ordinal_order()
    {
        // Ordinal order puts capitals before small letters: Plain, Stacks/Three, large, other,
        // hence the sizes 1, 3, 2, 4.
        Assert.Equal([1, 3, 2, 4], Store.LoadAll<Crate>("Crates").Select(crate => crate.Size));
        Assert.Single(Store.LoadAll<Crate>("Crates/Plain"));
        // A path matches by whole segments, so the beginning of a folder's name finds nothing.
        Assert.Empty(Store.LoadAll<Crate>("Crat"));
    }

    [Fact]
    public void A_prototype_is_one_inert_tree_and_each_instance_a_new_one()
    {
        var prototype = Store.Load<Crate>("Crates/Plain")!;
        // The prototype only leads to its template here; the instance is built afresh and starts
        // running because it is added to the world.
        var instance = World.Add(prototype.SceneObject.Template!.Create<Crate>());

        Assert.Same(prototype, Store.Load<Crate>("Crates/Plain"));
        Assert.True(instance.IsRunning && !prototype.IsRunning);
        Assert.Equal("Plain", instance.SceneObject.Name);
    }

    [Fact]
    public void A_prepared_instance_of_a_template_is_used_once_and_a_cleared_one_never()
    {
        int built = 0;
        var template = new Template("Crates/numbered", () => new Crate { Size = ++built });
        template.Stock();
        Assert.Equal(1, built);
        // The first Create takes the stocked crate 1, and the second finds the stock empty and
        // builds crate 2.
        Assert.Equal([1, 2], [template.Create<Crate>().Size, template.Create<Crate>().Size]);

        template.Stock();
        template.ClearStock();
        // Crate 3 was built by the second Stock and dropped by ClearStock, so this one is number
        // 4.
        Assert.Equal(4, template.Create<Crate>().Size);
    }

    [Fact]
    public void An_asset_is_made_once_and_an_asynchronous_load_brings_it_in_a_later_frame()
    {
        List<Rules?> delivered = [];
        Store.LoadAsync<Rules>("Configs/Rules").WhenDone(delivered.Add);
        Assert.Empty(delivered);

        Step(2);
        Assert.Same(Store.Load<Rules>("Configs/Rules"), Assert.Single(delivered));
        // The path exists but holds another type, which gives null and not an exception.
        Assert.Null(Store.Load<Crate>("Configs/Rules"));
    }

    [Theory]
    [InlineData("Crates/Missing")]
    [InlineData("/Crates/Plain")]
    [InlineData("Crates/../Crates/Plain")]
    [InlineData("Crates\\Plain")]
    [InlineData("C:/Crates")]
    public void A_missing_or_refused_path_gives_none_and_one_line(string path)
    {
        Assert.Null(Store.Create(path));
        Assert.Contains(path, Assert.Single(TakeLog()).Message);
    }

    [Fact]
    public void Files_are_known_by_their_path_without_extension()
    {
        using var folder = new TemporaryFolder();
        WholeFile.Write(folder.File("texts/en.json"), "{}"u8);
        Store.AddFiles(folder.Path);
        Assert.Equal("{}", Store.Load<FileAsset>("texts/en")?.Text);
    }

    [Fact]
    public void What_killed_processes_left_of_unfinished_writes_is_deleted()
    {
        using var folder = new TemporaryFolder();
        // The number after the file name is the id of the writing process. A draft with this
        // process's own id may still be in use and has to stay, while those with id 0 are deleted,
        // also in subfolders.
        string settings = folder.File("settings.data"), ownDraft = $"{settings}.{Environment.ProcessId}.1.draft";
        foreach (string file in (string[])[settings, ownDraft, $"{settings}.0.1.draft", folder.File("cache/map.baked.0.1.draft")])
            WholeFile.Write(file, []);

        WholeFile.DeleteDrafts(folder.Path);

        Assert.Equal([settings, ownDraft], Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories).Order());
    }

    private sealed class Rules
    {
        [Asset("Configs/Rules")]
        public Rules() { }
    }

    /// <summary>
    /// Declares one template in each supported form: a constructor, an instance method that runs on
    /// a constructed crate (Large turns size 1 into 2), a static method that returns a whole
    /// object, and a catalogue method that registers by code.
    /// </summary>
    private sealed class Crate : Component
    {
        [Template("Crates/Plain")]
        public Crate() => Size = 1;

        public int Size { get; set; }

        [Template("Crates/large")]
        private void Large() => Size = 2;

        [Template("Crates/Stacks/Three")]
        private static SceneObject Stack() => new() { Components = [new Crate { Size = 3 }] };

        [Catalogue]
        private static void Others(ResourceStore store) => store.AddTemplate("Crates/other", () => new Crate { Size = 4 });
    }
}
