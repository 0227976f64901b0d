/*
 * Covers the caches that find resources by name within a folder, using four invented assets whose
 * content is their own path, so that a result shows which asset was taken. The last test instead
 * checks the game's real window templates.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Ui;

public sealed class ResourceCacheTests : GameTest
{
    public ResourceCacheTests()
    {
        // The two paths under Twice end in the same name, which is the clash that Load has to
        // refuse.
        foreach (string path in new[] { "Themes/Default", "Themes/Peat", "Twice/A/Peat", "Twice/B/Peat" })
            World.Resources.AddAsset(path, () => path);
    }

    [Fact]
    public void A_cache_loads_on_first_use_and_again_after_it_was_unloaded()
    {
        var cache = new NameResourceCache<string>("Themes");
        // ContainsKey does not load anything by itself; the Get that follows does.
        Assert.False(cache.ContainsKey("Peat"));
        Assert.Equal("Themes/Peat", cache.Get("Peat"));

        cache.Unload();

        // The failed Get has still loaded the cache again, which is why Peat is known on the next
        // line.
        Assert.Throws<KeyNotFoundException>(() => cache.Get("Slate"));
        Assert.True(cache.ContainsKey("Peat"));
    }

    [Fact]
    public void A_missing_resource_is_replaced_by_the_default() =>
        Assert.Equal("Themes/Default", new FallbackNameResourceCache<string>("Themes").Get("Slate"));

    [Fact]
    public void Two_resources_of_one_name_are_refused() =>
        Assert.Throws<InvalidOperationException>(new NameResourceCache<string>("Twice").Load);

    [Fact]
    public void Every_window_class_has_its_template()
    {
        var windows = Load<ResourceCaches>().Windows;

        // IsType wants the exact class, so a template registered under another window's name fails
        // too.
        Assert.All(
            TypeScan.Marked<WindowAttribute>(typeof(WindowBase).Assembly),
            window => Assert.IsType(window.Type, windows.Get(window.Attribute.Name)));
    }
}
