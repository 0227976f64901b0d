/*
 * Models the stand-alone pieces that the pages show: a yard with sky, a ball and a tracked
 * crawler. The crawler is described once in BuildCrawler and run through a builder four times,
 * with a different Smallest for each level of detail; its finished mesh goes through the shared
 * bake cache. The builder's Surface is a running setting, so it applies to the parts added after
 * it until it is set again.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>Small models to try the picture on.</summary>
internal static class Samples
{
    public static Material Paint() => Material.Painted(new Colour(0xd89414), new Colour(0x2b2f36), new Colour(0x35c8ff));

    /// <summary>Level ground under the open sky.</summary>
    public static SceneObject Yard()
    {
        var ground = new MeshBuilder();
        ground.Face(Vector3.UnitY, new(-400, 0, -400), new(400, 0, -400), new(400, 0, 400), new(-400, 0, 400));
        return new SceneObject("Yard")
        {
            Components = [new MeshRenderer(new Mesh(ground.Mesh), new Material(Shading.Ground)) { Shadow = Shadow.None }],
            Children = [new SceneLook().Create()],
        };
    }

    /// <summary>A tracked machine that uses every kind of part, in four levels of detail.</summary>
    public static IEnumerable<MeshData> CrawlerLevels() => ((float[])[0, 0.055f, 0.11f, 0.25f]).Select(smallest =>
    {
        // Runs when the sequence is enumerated, so going through it twice builds the levels twice.
        var builder = new MeshBuilder { Smallest = smallest };
        BuildCrawler(builder);
        // The split comes before the bake, so that the occlusion is worked out for the divided
        // mesh.
        builder.Mesh.Split(0.6f);
        new Occlusion(builder.Mesh).Bake(builder.Mesh, reach: 1.1f);
        return builder.Mesh;
    });

    /// <summary>
    /// Material, position and turn stay outside the cached mesh. That lets crawlers of any paint
    /// share one cache key.
    /// </summary>
    public static SceneObject Crawler(Material material, Vector3 at, float turn = 215) => new("Crawler")
    {
        At = at,
        Turned = new Vector3(0, turn, 0),
        Components =
            [new ModelRoot(), new MeshRenderer(BakeCache.Shared.Mesh("Samples/Crawler", () => new Mesh(CrawlerLevels())), material)],
    };

    public static Mesh Ball(float radius)
    {
        var builder = new MeshBuilder();
        // Seventeen points form a half circle from the lower pole through (radius, 0) to the upper
        // pole. SinPi gives exactly 0 at both ends, so the profile meets the axis.
        builder.Lathe([.. Enumerable.Range(0, 17).Select(i => new Vector2(float.SinPi(i / 16f), -float.CosPi(i / 16f)) * radius)]);
        return new Mesh(builder.Mesh);
    }

    private static void BuildCrawler(MeshBuilder builder)
    {
        builder.Surface = Surfaces.Main;
        builder.Hull([new(-1.1f, 0.35f), new(0.9f, 0.35f), new(1.3f, 0.7f), new(0.5f, 1.1f), new(-1.1f, 1.1f)], 0.6f, leanPerMetre: 0.12f);
        builder.Vent(Axis.Y, 0, 1.1f, -0.75f, 0.7f, 0.5f, 5, Surfaces.Gunmetal);
        builder.Surface = Surfaces.Trim;
        builder.Drum(Axis.Y, 0, 1.25f, 0, 0.42f, 0.3f, bevel: 0.03f, endRadius: 0.32f);
        builder.Surface = Surfaces.Gunmetal;
        builder.Pipe(Axis.Z, 0, 1.27f, 0.8f, 0.08f, 0.05f, 1.1f);
        builder.Both(_ =>
        {
            // Set again at the start because the previous side ends on gunmetal.
            builder.Surface = Surfaces.TeamLight;
            builder.Box(0.53f, 0.95f, -0.3f, 0.03f, 0.07f, 0.8f, 0.01f);
            builder.Surface = Surfaces.Copper;
            builder.Tube(0.05f, new(0.35f, 0.7f, -1.1f), new(0.35f, 0.8f, -1.25f), new(0.35f, 1.5f, -1.25f));
            builder.Surface = Surfaces.Steel;
            builder.Bolts(Axis.X, new(0.55f, 0.82f, -0.9f), new(0.55f, 0.82f, 0.8f), count: 7);
            // Three wheels, at -0.8, 0 and 0.8. The limit lies above 0.8 so that rounding can't
            // drop the last one.
            for (float z = -0.8f; z < 0.9f; z += 0.8f)
                builder.Drum(Axis.X, 0.8f, 0.36f, z, 0.28f, 0.3f);
            builder.Surface = Surfaces.Gunmetal;
            builder.Track(0.8f, [.. TrackLoop()], pitch: 0.2f, link => link.Box(0, 0, 0, 0.4f, 0.06f, 0.15f, 0.01f));
        });
    }

    /// <summary>
    /// Fourteen points round the wheels: half a circle of radius 0.32 at one end, then its mirror
    /// image through the centre at the other. The points run from (0.8, 0.04) over (1.12, 0.36) to
    /// (0.8, 0.68), then on from (-0.8, 0.68) down to (-0.8, 0.04). Their order matters, as it
    /// makes one closed loop.
    /// </summary>
    private static IEnumerable<Vector2> TrackLoop() =>
        from end in (float[])[1, -1]
        from step in Enumerable.Range(0, 7)
        select new Vector2(0, 0.36f) + new Vector2(0.8f + float.SinPi(step / 6f) * 0.32f, -float.CosPi(step / 6f) * 0.32f) * end;
}
