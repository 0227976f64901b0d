/*
 * Tests loading templates and spawning them, at once or over several frames, through the loader
 * service. The constructor registers a crate placed at X = 1, and Crate notes its position in
 * OnCreated, so the tests can tell a pose set before creation from one corrected later. Failures
 * give null and an error in the log rather than an exception.
 */
namespace Brakmoor.Client.Tests.Core;

public sealed class ResourceLoaderTests : GameTest
{
    private const string CratePath = "Props/Crate";

    private readonly IResourceLoaderService _loader;

    public ResourceLoaderTests()
    {
        _loader = Container.Require<IResourceLoaderService>();
        World.Resources.AddTemplate(CratePath, () => new SceneObject { At = Vector3.UnitX, Components = [new Crate()] });
    }

    [Fact]
    public void A_template_is_loaded_by_the_component_on_its_root_and_by_no_other_type()
    {
        Assert.NotNull(_loader.LoadResource<Crate>(new ResourceAsset("Props/", "Crate")));
        Assert.Null(_loader.LoadResource<FileAsset>(CratePath));
        // Loading only returns the template; nothing may appear in the world.
        Assert.Empty(World.FindAll<Crate>());
    }

    /// <summary>
    /// The crate's X of 1 is kept as a world position, or read within the shelf at 10 with scale 2,
    /// which gives 10 + 1 * 2 = 12.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 12)]
    public void The_place_of_a_template_counts_in_the_world_or_in_the_parent(bool worldPositionStays, float x)
    {
        var crate = _loader.LoadResourceOnScene<Crate>(CratePath, Shelf(), worldPositionStays);

        Assert.Equal(x, crate?.CreatedAt.X);
    }

    [Fact]
    public void An_instance_is_in_its_place_by_the_time_it_is_created()
    {
        var shelf = Shelf();
        // The parent is turned, moved and scaled so that a pose wrongly taken as local would miss
        // the expected world values.
        shelf.Transform.Rotation = Quaternion.Yaw(90);

        var crate = _loader.LoadResourceOnScene<Crate>(CratePath, new Vector3(1, 2, 3), Quaternion.Yaw(30), shelf)!;

        Assert.Equal(0, Vector3.Distance(new Vector3(1, 2, 3), crate.CreatedAt), 0.001);
        Assert.Equal(30, crate.Transform.Rotation.Heading(), 0.01);
    }

    [Theory]
    [InlineData(CratePath, null)]
    [InlineData("Props/Missing", "template to spawn is null Props/Missing")]
    [InlineData("Props/Broken", "no planks")]
    public void An_asynchronous_load_always_calls_back_exactly_once(string path, string? error)
    {
        World.Resources.AddTemplate("Props/Broken", () => throw new InvalidOperationException("no planks"));
        List<Crate?> answers = [];

        _loader.LoadResourceOnSceneAsync<Crate>(path, answers.Add);
        // Even a path that fails must not call back within the call itself.
        Assert.Empty(answers);
        Step(3);

        // On failure both sides are null, so this line also shows that nothing was spawned.
        Assert.Same(World.Find<Crate>(), Assert.Single(answers));
        Assert.Equal(error == null, answers[0] != null);
        Assert.Equal(error, TakeErrors().SingleOrDefault());
    }

    /// <summary>
    /// The first path would lead back to the existing crate, so a null result means refusal and not
    /// a missing template.
    /// </summary>
    [Theory]
    [InlineData("Props/../Props/Crate")]
    [InlineData("/Props/Crate")]
    [InlineData("Props\\Crate")]
    public void A_path_that_could_leave_the_root_is_refused(string path)
    {
        Assert.Null(_loader.LoadResource<Crate>(path));
        Assert.Contains("refused", Assert.Single(TakeErrors()));
    }

    private SceneObject Shelf()
    {
        var shelf = World.Add(new SceneObject { At = new Vector3(10, 0, 0) });
        shelf.Transform.LocalScale = new Vector3(2);
        return shelf;
    }

    private sealed class Crate : Component
    {
        public Vector3 CreatedAt { get; private set; }

        protected override void OnCreated() => CreatedAt = Transform.Position;
    }
}
