using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The timber yard's visuals: light, land, buildings and woods. None of it has colliders.</summary>
public sealed class LumberMillScenery : MapScenery
{
    private const string Ground = "Ground", Yard = "Yard", Wires = "Wires", Woods = "Woods", Hills = "Hills", Grass = "Grass";

    public override MapPlan Plan => LumberMillPlan.Map;

    public override Look Look => Looks.LumberMill;

    protected override IEnumerable<SceneObject> Show(Baked baked) =>
    [
        baked.Show(Ground, new Material(Shading.Ground) { Texture = baked.Texture(Ground) }, Shadow.Still),
        baked.Show(Yard, new Material(), Shadow.Still),
        baked.Show(Wires, new Material(), Shadow.None),
        baked.Show(Woods, new Material(Shading.Foliage), Shadow.Still),
        baked.Show(Hills, new Material(Shading.Foliage), Shadow.Still),
        baked.Show(Grass, new Material(Shading.Grass), Shadow.None),
        .. LumberMillEffects.BurnerSmoke(),
    ];

    // Two levels of detail, near and far. From across the map, the woods also lose their undergrowth.
    protected override Baked Bake()
    {
        var woods = BakeCache.InParallel(3, level => LumberMillGreen.Woods(isNear: level == Near, hasUndergrowth: level <= Far));
        var levels = BakeCache.InParallel(2, level => BakeYard(level, woods[Far]));
        var shade = levels[Near].Shade;
        var paint = new LumberMillPaint(Plan.Land, shade);
        var grass = BakeCache.InParallel(2, level => LumberMillGreen.Grass(paint, tries: level == Near ? 130_000 : 36_000));
        foreach (var foliage in woods.Concat(grass))
            shade.BakeSun(foliage, Look.TowardsSun);

        return new Baked()
            .Add(Ground, paint.CreateTexture())
            .Add(Ground, LandMesh.Blocks(Plan.Land).Select(block => new Mesh(block)))
            .Add(Yard, Scenery.Squares(33, levels[Near].Yard, levels[Far].Yard))
            .Add(Wires, new Mesh(LumberMillYard.Wires()))
            .Add(Woods, Scenery.Squares(42, woods))
            .Add(Hills, Scenery.Squares(110, LumberMillGreen.Hills()))
            .Add(Grass, Scenery.Squares(16, grass));
    }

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
