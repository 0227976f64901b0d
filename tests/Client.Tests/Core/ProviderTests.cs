/*
 * Tests the ways in which the container gets components: registered instances, singletons, scene
 * look-ups by path, tag or type, and templates. It also covers the mask finder, components that
 * wait for initialization, and the tag registry. Each test registers a provider or builds a small
 * scene, changes the scene or its objects, and then resolves again. Beacon and Waiting receive
 * their fields by injection, so what they depend on must be registered before they are created.
 */
using EngineDI.Base;
using EngineDI.Finders;
using MorvelLib.Utils;

namespace Brakmoor.Client.Tests.Core;

public sealed class ProviderTests : GameTest
{
    [Fact]
    public void A_destroyed_component_resolves_to_null_even_through_an_interface()
    {
        var provider = World.Add(new UpdateProvider());
        Container.RegisterInstance<IUpdateProvider>(provider);

        ChangeScene();

        // Assert.Null looks at the reference itself, so the container has to return a real null
        // and not a destroyed component.
        Assert.Null(Container.Resolve<IUpdateProvider>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_singleton_survives_a_scene_change_if_persistent_and_is_replaced_if_not(bool persistent)
    {
        var first = Container.RegisterEngineSingleton<Beacon>(persistent: persistent).Require<Beacon>();

        ChangeScene();

        Assert.Same(Bus, first.Bus);
        // The old reference is compared with a fresh look-up: the same object if persistent, a new
        // one if not.
        Assert.Equal(persistent, first == Container.Require<Beacon>());
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void Only_a_lazy_singleton_is_created_on_first_use(bool lazyInit, int madeAtOnce)
    {
        Container.RegisterEngineSingletonLazyOrNot<Beacon>(lazyInit: lazyInit);

        Assert.Equal(madeAtOnce, World.FindAll<Beacon>().Count);
        // Arguments are evaluated from left to right, so Resolve has created the lazy singleton
        // before FindAll counts.
        Assert.Same(Container.Resolve<Beacon>(), Assert.Single(World.FindAll<Beacon>()));
    }

    /// <summary>
    /// A leading slash ties the path to a root, so "/Shop" fails although "Shop/Title" is found
    /// below Menu. A star stands for one level. An inactive object such as Garage is still found by
    /// its plain name.
    /// </summary>
    [Theory]
    [InlineData("/Menu/*/Title", "Menu/Shop/Title")]
    [InlineData("Shop/Title", "Menu/Shop/Title")]
    [InlineData("Menu/Garage", "Menu/Garage")]
    [InlineData("/Shop", "Can't find scene object \"/Shop\"")]
    [InlineData("Shop/Price", "Can't find scene object \"/Menu/Shop/Price\"")]
    [InlineData("Menu//Shop", "Invalid path: Menu//Shop")]
    [InlineData("/", "Invalid path: /")]
    [InlineData("*/Shop", "Path can't start with symbol \"*\"!")]
    public void A_mask_path_matches_only_active_children(string path, string outcome)
    {
        World.Add(new SceneObject("Menu")
        {
            Children = [new SceneObject("Garage") { IsActive = false }, new SceneObject("Shop") { Children = [new SceneObject("Title")] }],
        });
        string? found = null;

        var failure = Record.Exception(() => found = new EngineMaskFinder(World).Find(path).Path);

        // The outcome is the error message if Find threw, otherwise the full path of the object
        // found.
        Assert.Equal(outcome, failure?.Message ?? found);
    }

    [Fact]
    public void A_component_is_found_by_path_tag_or_type_and_only_the_first_two_report_its_absence()
    {
        Container
            .RegisterSceneObject<Beacon>("/Hill/Mast", "path")
            .RegisterEngineTag<Beacon>("Lit", "tag")
            .RegisterEngineType<Beacon>("type");
        string[] ways = ["path", "tag", "type"];
        Assert.All(ways, way => Assert.Null(Container.Resolve<Beacon>(way)));
        // Three look-ups leave two errors, since the one by type stays silent.
        Assert.Collection(
            TakeErrors(),
            error => Assert.Contains("Can't find scene object \"/Hill\"", error),
            error => Assert.Contains("Can't find scene object with tag \"Lit\"", error));

        var beacon = new Beacon();
        // Hill carries the tag too but has no Beacon, so the look-up by tag must go on to Mast.
        World.Add(new SceneObject("Hill") { Tag = "Lit", Children = [new SceneObject("Mast") { Tag = "Lit", Components = [beacon] }] });

        Assert.All(ways, way => Assert.Same(beacon, Container.Resolve<Beacon>(way)));
    }

    [Fact]
    public void A_template_gives_a_new_instance_at_every_look_up()
    {
        World.Resources.AddTemplate("Beacons/Red", () => new SceneObject { Components = [new Beacon()] });
        Container.RegisterEngineResource<Beacon>("Beacons/Red");

        Beacon[] made = [Container.Require<Beacon>(), Container.Require<Beacon>()];

        // FindAll must list two objects, which fails if one instance was handed out twice.
        Assert.Equal(made, World.FindAll<Beacon>());
    }

    [Fact]
    public void Waiting_components_are_initialized_once_and_by_priority()
    {
        List<int> order = [];
        Container.RegisterInstance(order);
        var root = World.Add(new SceneObject { Components = [new Waiting { Priority = 5 }], Children = [new Waiting { Priority = 1 }] });
        Step();
        // Being in the scene for a frame is not enough to start these components while
        // initialization is incomplete.
        Assert.Empty(order);

        InitableComponent.Initialize(root, recursive: true);
        // The second call must add nothing: the order starts with 1, 5 and not 1, 5, 1, 5.
        InitableComponent.Initialize(root, recursive: true);
        GameInitState.InitComplete = true;
        // Once InitComplete is set, a new component starts without a call to Initialize, so 3
        // comes last despite its priority.
        World.Add(new Waiting { Priority = 3 });
        Step();

        Assert.Equal([1, 5, 3], order);
    }

    [Fact]
    public void A_tag_is_found_until_its_object_is_destroyed()
    {
        var tag = World.Add(new Tag("A", "B"));
        Assert.Same(tag.SceneObject, TagRegistry.GetObjectByTag("B"));

        tag.SceneObject.DestroyNow();

        Assert.Null(TagRegistry.GetObjectByTag("A"));
    }

    private sealed class Beacon : Component
    {
        [Dependency] private readonly SignalBus _SignalBus = null!;

        public SignalBus Bus => _SignalBus;
    }

    private sealed class Waiting : InitableComponent
    {
        [Dependency] private readonly List<int> _Order = null!;

        protected override void SafeStart() => _Order.Add(Priority);
    }
}
