using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The old forest's visuals: land, water, ruins and trees. None of it has colliders.</summary>
public sealed class ForestScenery : MapScenery
{
    /// <summary>From the top of an old pine to the end of its shadow.</summary>
    internal const float LongestShadow = 120;

    private const string Ground = "Ground", Solids = "Solids", Crowns = "Crowns", Ferns = "Ferns", Backdrop = "Backdrop";
    private const string Grass = "Grass", Water = "Water", Shafts = "Shafts";
    private const string Trunks = "Trunks", FallenTrunks = "FallenTrunks", Rocks = "Rocks", OuterTrunks = "OuterTrunks";

    /// <summary>A trunk beside the lens would fill a quarter of the screen.</summary>
    private const float TrunkFade = 7.5f;

    private const float SquareSize = 33;

    private const uint HillColour = 0x26341f;

    internal static readonly Vector3 TowardsSun = Looks.Forest.Light.TowardsSun;

    private static readonly float[] BackdropFarFrom = [34];

    public override MapPlan Plan => ForestPlan.Map;

    public override SceneLook Look => Looks.Forest;

    protected override IEnumerable<SceneObject> Show(Baked baked)
    {
        var bark = new Material(Shading.Ground) { Texture = baked.Texture(Trunks) }.Set(MaterialProperty.NearFade, TrunkFade);
        var fallen = new Material(Shading.Ground) { Texture = baked.Texture(Trunks) };
        var batches = new StaticBatchingVolume(baked)
            .Add(Ground, new Material(Shading.Ground) { Texture = baked.Texture(Ground) }, Shadow.Still)
            .Add(Trunks, bark, Shadow.Still)
            .Add(FallenTrunks, fallen, Shadow.Still)
            .Add(OuterTrunks, bark, Shadow.None)
            .Add(Rocks, new Material(Shading.Ground) { Texture = baked.Texture(Rocks) }, Shadow.Still)
            .Add(Solids, new Material(), Shadow.Still)
            .Add(Crowns, new Material(Shading.Foliage), Shadow.Still)
            .Add(Ferns, new Material(Shading.Foliage), Shadow.Still)
            .Add(Backdrop, new Material(Shading.Foliage), Shadow.None, BackdropFarFrom)
            .Add(Grass, new Material(Shading.Grass), Shadow.None)
            .Add(Water, new Material(Shading.Water), Shadow.None);
        var shafts = new StaticBatchingVolume(baked).Add(Shafts, new Material(Shading.Air), Shadow.None);
        return [batches, OnlyAtHighestLevel(shafts), .. ForestAir.Plumes()];
    }

    protected override Baked Bake()
    {
        MeshData[] ground = [.. LandMesh.Blocks(Plan.Land)];
        foreach (var block in ground)
            block.Change(vertex => vertex with { Surface = vertex.Surface.Tint(HillColour) });

        var solids = BakeCache.InParallel(2, level => BakeSolids(level, ground));
        var paint = new ForestPaint(ForestPlan.Land, new Occlusion(solids[Far], ForestGreen.Undergrowth(Far)));
        var shade = new Occlusion([solids[Far], ForestGreen.Crowns(Far), .. ground]);

        return new Baked()
            .Add(Backdrop, BakeBackdrop())
            .Add(Ground, paint.CreateTexture())
            .Add(Ground, ground.Select(block => new Mesh(block)))
            .Add(Trunks, Boles.Bark())
            .Add(Trunks, WholeTrunksOf(solids))
            .Add(FallenTrunks, SquaresOf(solids, Boles.IsFallen))
            .Add(OuterTrunks, StaticBatchingVolume.Bake(60, ForestBackdrop.Trunks()))
            .Add(Rocks, Crags.Stone())
            .Add(Rocks, SquaresOf(solids, Crags.IsBlock))
            .Add(Solids, SquaresOf(solids, vertex => !Boles.IsStanding(vertex) && !Boles.IsFallen(vertex) && !Crags.IsBlock(vertex)))
            .Add(Crowns, BakeFoliage(SquareSize, 3, ForestGreen.Crowns, shade, LongestShadow))
            .Add(Ferns, BakeFoliage(16, 3, ForestGreen.Undergrowth, shade, LongestShadow))
            .Add(Grass, BakeFoliage(16, 2, level => ForestGreen.Grass(paint, share: level == Near ? 1 : 0.3f), shade, LongestShadow))
            .Add(Water, StaticBatchingVolume.Bake(40, ForestWater.Build()))
            .Add(Shafts, ForestAir.Shafts(shade));
    }

    private static SceneObject OnlyAtHighestLevel(SceneObject decoration) => new("Levels")
    {
        Components = [new GraphicsLevelSelector()],
        Children = [new SceneObject("Highest") { Components = [new GraphicsLevelRoot { Level = 2 }], Children = [decoration] }],
    };

    private static Mesh[] BakeBackdrop() =>
        [.. StaticBatchingVolume.Bake(45, BakeCache.InParallel(2, level => ForestBackdrop.Foliage(richness: level == Near ? 4 : 1)))];

    private static IEnumerable<Mesh> SquaresOf(MeshData[] levels, Func<Vertex, bool> belongs) =>
        StaticBatchingVolume.Bake(SquareSize, [.. levels.Select(level => level.Where(belongs))]);

    // Cut into squares, a trunk would gape where two levels of detail meet.
    private IEnumerable<Mesh> WholeTrunksOf(MeshData[] levels)
    {
        Spot[] pines = [.. Plan.Props.Where(placed => placed.Prop is OldPine).Select(placed => placed.At)];
        MeshData[] trunks = [.. levels.Select(level => level.Where(Boles.IsStanding))];
        return pines
            .GroupBy(pine => (MathF.Round(pine.X / SquareSize), MathF.Round(pine.Z / SquareSize)))
            .Select(square => new Mesh([.. trunks.Select(level => level.Where(vertex => square.Contains(NearestPine(vertex))))]));

        Spot NearestPine(Vertex vertex) => pines.MinBy(pine => Vector2.DistanceSquared(new(pine.X, pine.Z), vertex.Position.XZ()));
    }

    // Each level is occluded only by its own geometry, or its inner faces would turn black.
    private MeshData BakeSolids(int level, MeshData[] ground)
    {
        var builder = BuilderFor(level);
        Plan.Build(builder, Plan.Props);
        ForestLitter.Strew(builder);
        new Occlusion([builder.Mesh, .. ground]) { Rays = 24 }.Bake(builder.Mesh, reach: 4, darkest: 0.35f);
        return builder.Mesh;
    }
}
