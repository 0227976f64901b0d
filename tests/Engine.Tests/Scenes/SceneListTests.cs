/*
 * Checks how scenes replace each other, stand side by side, fail to load and are built in the
 * background. The constructor registers small templates under the scene folder, and their probes
 * write to a shared list of calls. An asynchronous load finishes only while frames are run, so
 * those tests step the world before they look at the result.
 */
namespace Brakmoor.Engine.Tests.Scenes;

public sealed class SceneListTests : WorldTest
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly List<string> _calls = [];

    public SceneListTests()
    {
        foreach (string name in new[] { "Menu", "Map" })
            World.Resources.AddTemplate(SceneList.Folder + name, () => new Probe(_calls, name));
        // Throws only when the scene is built, so it stands for a scene that is found but fails,
        // unlike "Unknown", which has no template.
        World.Resources.AddTemplate(SceneList.Folder + "Broken", () => throw new Exception("no floor"));
    }

    [Fact]
    public void Loading_a_single_scene_destroys_everything_except_lasting_objects()
    {
        World.Scenes.Load("Menu");
        var loose = World.Add(new SceneObject());
        var lasting = World.Scenes.Lasting.Add(new SceneObject());
        _calls.Clear();

        var map = World.Scenes.Load("Map");
        // The old scene is gone before the new one is created, so the two never run together.
        Assert.Equal(["Menu disabled", "Menu destroyed", "Map created", "Map enabled"], _calls);
        Assert.True(lasting.IsAlive() && !loose.IsAlive());
        Assert.Same(map, World.Scenes.Active);
    }

    [Fact]
    public void Objects_created_after_an_additive_scene_became_active_survive_the_first_scene()
    {
        World.Scenes.Load("Menu");
        var loading = World.Scenes.LoadAsync("Map", SceneMode.Additive);
        Assert.False(loading.IsDone);
        Step();
        Assert.Equal("Menu", World.Scenes.Active.Name);

        // New objects go to the active scene. Without this call the camera would belong to "Menu"
        // and be unloaded with it.
        World.Scenes.Activate(loading.Result!);
        var camera = World.Add(new SceneObject());
        World.Scenes.UnloadAsync("Menu");
        Step();
        Assert.True(camera.IsAlive());
        Assert.Equal([loading.Result!], World.Scenes.Loaded);
    }

    [Theory]
    [InlineData("Broken")]
    [InlineData("Unknown")]
    public void Loading_a_missing_scene_ends_with_one_log_line_and_changes_nothing(string name)
    {
        var menu = World.Scenes.Load("Menu");
        var loading = World.Scenes.LoadAsync(name);
        Step();

        Assert.True(loading is { IsDone: true, Result: null });
        Assert.Same(menu, World.Scenes.Active);
        Assert.Contains(name, Assert.Single(TakeLog()).ToString());
    }

    [Fact]
    public void Frames_go_on_while_a_heavy_scene_is_built()
    {
        using var mayFinish = new ManualResetEventSlim();
        // Without this the builder would wait on the test's own thread, which is the one that has
        // to release it.
        World.Resources.LoadsInBackground = true;
        // Wait returns true once the event is set and false when it runs out of time, so an active
        // root at the end shows that the builder was really released.
        World.Resources.Add(
            new Template(SceneList.Folder + "Heavy", () => new SceneObject { IsActive = mayFinish.Wait(Patience) }) { IsHeavy = true });
        var loading = World.Scenes.LoadAsync("Heavy");
        Step(3);
        Assert.False(loading.IsDone);

        mayFinish.Set();
        // The finished scene is handed over in a frame, so waiting without stepping would not end
        // the load.
        SpinWait.SpinUntil(() => { Step(); return loading.IsDone; }, Patience);
        Assert.True(Assert.Single(loading.Result!.Roots).IsActiveInHierarchy);
    }
}
