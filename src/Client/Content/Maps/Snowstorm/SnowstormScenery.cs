using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The pumping station's visuals: snow, buildings, lamplight and hills. None of it has colliders.</summary>
public sealed class SnowstormScenery : MapScenery
{
    private const string Ground = "Ground", Station = "Station", Works = "Works", Woods = "Woods", Beams = "Beams";
    private const float BlockSize = 18;

    public override MapPlan Plan => SnowstormPlan.Map;

    public override SceneLook Look => Looks.Snowstorm;

    protected override IEnumerable<SceneObject> Show(Baked baked) =>
    [
        new StaticBatchingVolume(baked)
            .Add(Ground, new Material(Shading.Ground) { Texture = baked.Texture(Ground) }, Shadow.Still)
            .Add(Station, new Material(), Shadow.Still)
            .Add(Works, new Material(), Shadow.Still)
            .Add(Woods, new Material(Shading.Foliage), Shadow.Still)
            .Add(Beams, new Material(Shading.Air).Set(MaterialProperty.NearFade, 16), Shadow.None),
        Lamplight.ProbeGrid(baked, Plan),
        .. SnowstormEffects.Halos(Plan),
        .. SnowstormEffects.FireAndSteam(Plan),
    ];

    protected override Baked Bake()
    {
        var lamps = Lamplight.LampsOf(Plan);
        var levels = BakeCache.InParallel(2, level => BakeStation(level, lamps));
        var (_, shade, lamplight) = levels[Far];
        return new Baked()
            .Add(Lamplight.Probes, lamplight.BakeProbes(Plan))
            .Add(Ground, new SnowPaint(Plan.Land, shade, lamplight).CreateTexture())
            .Add(Ground, StaticBatchingVolume.Bake(45, SnowGround.Drifts(Plan)))
            .Add(Ground, StaticBatchingVolume.Bake(45, SnowGround.Yard()))
            .Add(Ground, StaticBatchingVolume.Bake(150, SnowGround.Hills(Plan)))
            .Add(Station, levels[Near].Blocks.Zip(levels[Far].Blocks, (near, far) => new Mesh(near, far)))
            .Add(Works, StaticBatchingVolume.Bake(80, SnowstormBackdrop.Works()))
            .Add(Woods, StaticBatchingVolume.Bake(60, SnowstormBackdrop.Spruces()))
            .Add(Beams, lamps.Where(lamp => lamp.HasBeam).Select(lamp => SnowstormEffects.Beam(lamp.At)));
    }

    // Whole props are grouped into blocks. Cut into squares, a tank would gape where two levels of detail meet.
    private (MeshData[] Blocks, Occlusion Shade, Lamplight Lamplight) BakeStation(int level, BakedLamp[] lamps)
    {
        MeshData[] blocks =
        [
            .. Plan.Props
                .GroupBy(placed => (MathF.Round(placed.At.X / BlockSize), MathF.Round(placed.At.Z / BlockSize), placed.Prop is SnowWall))
                .Select(props => BuildBlock(props, level)),
        ];
        var shade = new Occlusion(blocks);
        var lamplight = new Lamplight(lamps, shade) { Spill = 0.12f };
        foreach (var block in blocks)
        {
            shade.Bake(block, reach: 4.5f, darkest: 0.42f);
            lamplight.Bake(block);
        }
        return (blocks, shade, lamplight);
    }

    private MeshData BuildBlock(IEnumerable<Placed> props, int level)
    {
        var builder = BuilderFor(level);
        builder.Grain = 0.3f;
        var block = Plan.Build(builder, props);
        block.Split(level == Near ? 9 : 20);
        return block;
    }
}
