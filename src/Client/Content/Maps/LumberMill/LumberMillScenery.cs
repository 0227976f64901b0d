using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The timber yard's visuals: light, land, buildings and woods. None of it has colliders.</summary>
public sealed class LumberMillScenery : MapScenery
{
    private const string Ground = "Ground", Yard = "Yard", Wires = "Wires", Woods = "Woods", Hills = "Hills", Grass = "Grass";

    public override MapPlan Plan => LumberMillPlan.Map;

    public override SceneLook Look => Looks.LumberMill;

    protected override IEnumerable<SceneObject> Show(Baked baked) =>
    [
        new StaticBatchingVolume(baked)
            .Add(Ground, new Material(Shading.Ground) { Texture = baked.Texture(Ground) }, Shadow.Still)
            .Add(Yard, new Material(), Shadow.Still)
            .Add(Wires, new Material(), Shadow.None)
            .Add(Woods, new Material(Shading.Foliage), Shadow.Still)
            .Add(Hills, new Material(Shading.Foliage), Shadow.Still)
            .Add(Grass, new Material(Shading.Grass), Shadow.None),
        GroundDetails.Pebbles(Plan.Land),
        GroundDetails.Flowers(Plan.Land, petals: [0xf4f1e4, 0xf2c230, 0x8f7be0]),
        .. LumberMillEffects.BurnerSmoke(),
    ];

    // Two levels of detail, near and far. From across the map, the woods also lose their undergrowth.
    protected override Baked Bake()
    {
        var farWoods = BuildWoods(Far);
        var levels = BakeCache.InParallel(2, level => BakeYard(level, farWoods));
        var shade = levels[Near].Shade;
        var paint = new LumberMillPaint(Plan.Land, shade);

        // The grass needs the most memory, so it comes while little else is held.
        return new Baked()
            .Add(Grass, BakeFoliage(16, 2, level => LumberMillGreen.Grass(paint, share: level == Near ? 1 : 0.28f), shade))
            .Add(Woods, BakeFoliage(42, 3, BuildWoods, shade))
            .Add(Ground, paint.CreateTexture())
            .Add(Ground, LandMesh.Blocks(Plan.Land).Select(block => new Mesh(block)))
            .Add(Yard, StaticBatchingVolume.Bake(33, levels[Near].Yard, levels[Far].Yard))
            .Add(Wires, new Mesh(LumberMillYard.Wires()))
            .Add(Hills, StaticBatchingVolume.Bake(110, LumberMillGreen.Hills()));
    }

    private static MeshData BuildWoods(int level) => LumberMillGreen.Woods(isNear: level == Near, hasUndergrowth: level <= Far);

    // Each level is occluded only by its own geometry, or its inner faces would turn black.
    private static (MeshData Yard, Occlusion Shade) BakeYard(int level, MeshData woods)
    {
        var yard = new LumberMillYard(BuilderFor(level)).Build();
        yard.Split(level == Near ? 14 : 30);
        var shade = new Occlusion(yard, woods);
        shade.Bake(yard, reach: 4.5f, darkest: 0.28f);
        return (yard, shade);
    }
}
