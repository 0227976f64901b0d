/*
 * Turns the town's plan into drawable objects in two steps. Bake builds the meshes, writes sky
 * shade and lamplight into the vertices of the town, and stores the results by name; Show fetches
 * them by the same names and gives them materials. Order matters inside Bake: the shade needs the
 * town's meshes, the lamps need the shade, and both have to be written before the meshes are
 * batched.
 */
using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Platform;

namespace Brakmoor.Client.Content;

/// <summary>The mining town's visuals: streets, houses, lamplight and the moor. None of it has colliders.</summary>
public sealed class GhostTownScenery : MapScenery
{
    /// <summary>
    /// Each name ties a mesh, and its texture if it has one, from Bake to its material in Show, so
    /// an entry has to be added in both.
    /// </summary>
    private const string Earth = "Earth", Setts = "Setts", Moor = "Moor", Walls = "Walls", Fittings = "Fittings";
    private const string Festoons = "Festoons", Outskirts = "Outskirts", Trees = "Trees", Grass = "Grass";

    /// <summary>
    /// LampsOf scales this by a cluster's area times its glow squared: one square metre at half
    /// glow gets a strength of 2 instead of 8.
    /// </summary>
    private static readonly BakedLamp SquareMetreOfGlow = new(default, Reach: 14, Strength: 8) { HalfDistance = 2.65f };

    public override MapPlan Plan => GhostTownPlan.Map;

    public override SceneLook Look => Looks.GhostTown;

    protected override IEnumerable<SceneObject> Show(Baked baked) =>
    [
        new StaticBatchingVolume(baked)
            .Add(Earth, new Material(Shading.Ground) { Texture = baked.Texture(Earth) }, Shadow.None)
            .Add(Setts, new Material(Shading.Ground) { Texture = baked.Texture(Setts) }, Shadow.None)
            .Add(Moor, new Material(Shading.Ground) { Texture = baked.Texture(Moor) }, Shadow.None)
            .Add(Walls, new Material { Texture = baked.Texture(Walls) }, Shadow.Still)
            .Add(Fittings, new Material(), Shadow.Still)
            .Add(Festoons, new Material().Set(MaterialProperty.NearFade, 6), Shadow.None)
            .Add(Outskirts, new Material(), Shadow.None)
            .Add(Trees, new Material(Shading.Foliage), Shadow.Still)
            .Add(Grass, new Material(Shading.Grass), Shadow.None),
        Lamplight.ProbeGrid(baked, Plan),
    ];

    protected override Baked Bake()
    {
        var town = BakeCache.InParallel(2, level => new GhostTownStreets(BuilderFor(level)).Build());
        var festoons = GhostTownStreets.Festoons();
        // The coarse town casts the shade, while the lamps below come from the fine one. Festoons
        // give light but block none, since they are not in this mesh.
        var shade = new Occlusion(town[Far]) { Rays = 20 };
        var lamplight = new Lamplight(Lamplight.LampsOf(SquareMetreOfGlow, town[Near], festoons), shade);
        var ground = new GhostTownGround(shade);
        var earth = ground.Mesh(isPaved: false);
        var setts = ground.Mesh(isPaved: true);
        // Light is stored per vertex, so shorter edges give sharper pools of lamplight on the near
        // walls.
        var walls = BakeCache.InParallel(2, level => Part(town[level], isMasonry: true, longestEdge: level == Near ? 3.8f : 8));
        var fittings = BakeCache.InParallel(2, level => Part(town[level], isMasonry: false, longestEdge: 30));

        // The two loops fill different fields of a vertex, Light and Lamplight. The ground meshes
        // skip the first, as GhostTownGround is handed the shade itself.
        foreach (var mesh in walls.Concat(fittings))
            Shade(mesh, shade);
        foreach (var mesh in (MeshData[])[.. walls, .. fittings, earth, setts, festoons])
            lamplight.Bake(mesh);

        return new Baked()
            .Add(Lamplight.Probes, lamplight.BakeProbes(Plan))
            .Add(Earth, ground.CreateTexture())
            .Add(Setts, GhostTownGround.Setts())
            .Add(Moor, GhostTownGround.Moor())
            .Add(Walls, Masonry.Courses())
            .Add(Earth, StaticBatchingVolume.Bake(44, earth))
            .Add(Setts, StaticBatchingVolume.Bake(44, setts))
            .Add(Moor, StaticBatchingVolume.Bake(400, GhostTownOutskirts.Moor()))
            .Add(Walls, StaticBatchingVolume.Bake(27, walls))
            .Add(Fittings, StaticBatchingVolume.Bake(27, fittings))
            .Add(Festoons, StaticBatchingVolume.Bake(80, festoons))
            .Add(Outskirts, StaticBatchingVolume.Bake(70, GhostTownOutskirts.Buildings()))
            .Add(Trees, BakeFoliage(54, 2, level => GhostTownGreen.Trees(isNear: level == Near), shade))
            .Add(Grass, BakeFoliage(16, 2, level => GhostTownGreen.Grass(ground, share: level == Near ? 1 : 0.29f), shade));
    }

    [Catalogue]
    private static void AddEffects(ResourceStore store) => MapEffects.Add(
        store, SceneType.GhostTown, dust: new Colour(0xa39a90), clods: new Colour(0x38343a),
        weather: () => [MapEffects.Motes(new Colour(0xd88a3c), wind: new(0.9f, -0.35f, 0.2f), rate: 12, size: 0.13f, glow: 0.1f)]);

    /// <summary>Returns the masonry of a mesh or the rest of it, with enough vertices to hold baked light.</summary>
    private static MeshData Part(MeshData whole, bool isMasonry, float longestEdge)
    {
        // Bake calls this twice on the same town, once for each answer to the masonry test.
        var part = whole.Where(vertex => Masonry.IsMasonry(vertex.Surface) == isMasonry);
        part.Split(longestEdge);
        // Comes after Split, so that the vertices added there are laid as well.
        if (isMasonry)
            part.Change(Masonry.Lay);
        return part;
    }

    // The rays start clear of the wall, or every vertex behind a window or a sign would turn black.
    private static void Shade(MeshData mesh, Occlusion shade) => Cores.For(mesh.Vertices.Count, i =>
    {
        var vertex = mesh.Vertices[i];
        float open = shade.OpenSky(vertex.Position + vertex.Normal * 0.3f, vertex.Normal, reach: 4.5f, i);
        // Darkens the foot of a wall to 0.75 and fades out at 2.5 metres. Upward faces count as
        // two metres higher, so a flat top at half a metre is not darkened.
        float low = 0.75f + 0.25f * MathX.SmoothStep(0, 2.5f, vertex.Position.Y + MathF.Max(0, vertex.Normal.Y) * 2);
        mesh.Vertices[i] = vertex with { Light = float.Lerp(0.55f, 1, open) * low };
    });
}
