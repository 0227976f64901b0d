using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The stranded ship's visuals: decks, props, lamplight, sea and coast. None of it has colliders.</summary>
public sealed class CarrierScenery : MapScenery
{
    private const string Deck = "Deck", DeckLines = "DeckLines", Hangar = "Hangar", Above = "Above", Below = "Below", Roof = "Roof";
    private const string Weeds = "Weeds", Sea = "Sea", Backdrop = "Backdrop", Sunbeams = "Sunbeams";

    // The lamplight that the hangar's floor and walls throw back.
    private const float Bounce = 0.04f;

    public override MapPlan Plan => CarrierPlan.Map;

    public override SceneLook Look => Looks.Carrier;

    protected override IEnumerable<SceneObject> Show(Baked baked)
    {
        var batches = new StaticBatchingVolume(baked)
            .Add(Deck, Floor(Deck), Shadow.Still)
            .Add(DeckLines, Floor(Deck), Shadow.None)
            .Add(Hangar, Floor(Hangar), Shadow.None)
            .Add(Above, new Material(), Shadow.Still)
            .Add(Below, new Material(), Shadow.Still)
            .Add(Roof, new Material(), Shadow.None)
            .Add(Weeds, new Material(Shading.Grass), Shadow.None)
            .Add(Sea, Floor(Sea), Shadow.None)
            .Add(Backdrop, new Material(), Shadow.None)
            .Add(Sunbeams, new Material(Shading.Air).Set(MaterialProperty.NearFade, 12), Shadow.None);

        // The roof is always near and fills a quarter of the screen, but needs neither stains nor shine.
        foreach (var roof in batches.BatchesOf(Roof))
            roof.DistanceBias = LowerFloor.Bias;
        return [batches, new LowerFloor(batches.BatchesOf(Hangar, Below)), Lamplight.ProbeGrid(baked, Plan), CarrierAir.WreckSmoke()];

        Material Floor(string paint) => new(Shading.Ground) { Texture = baked.Texture(paint) };
    }

    protected override Baked Bake()
    {
        var deck = ShipFloors.FlightDeck();
        var hangar = ShipFloors.Hangar();
        var levels = BakeCache.InParallel(2, level => BakeProps(level, deck, hangar));
        var shade = levels[Near].Shade;
        var lamplight = levels[Near].Lamplight;
        var deckPaint = new DeckPaint(shade, isHangar: false);
        var hangarPaint = new DeckPaint(shade, isHangar: true);
        var deckLines = new DeckMarkings().FlightDeck(deckPaint);
        var hangarLines = new DeckMarkings().Hangar(hangarPaint);
        foreach (var floor in (MeshData[])[deck, hangar, deckLines, hangarLines])
            lamplight.Bake(floor);

        var weeds = GrowWeeds(deckPaint);
        shade.BakeSun(weeds, Look.Light.TowardsSun);
        var coast = new Cliffs().Build();
        coast.Append(Seamarks.Build(), Matrix4x4.Identity);

        return new Baked()
            .Add(Lamplight.Probes, lamplight.BakeProbes(Plan))
            .Add(Deck, deckPaint.Texture)
            .Add(Deck, new Mesh(deck))
            .Add(DeckLines, StaticBatchingVolume.Bake(60, deckLines))
            .Add(Hangar, hangarPaint.Texture)
            .Add(Hangar, StaticBatchingVolume.Bake(30, hangar))
            .Add(Hangar, StaticBatchingVolume.Bake(60, hangarLines))
            .Add(Above, StaticBatchingVolume.Bake(30, levels[Near].Above, levels[Far].Above))
            .Add(Below, StaticBatchingVolume.Bake(20, levels[Near].Below, levels[Far].Below))
            .Add(Roof, StaticBatchingVolume.Bake(60, levels[Near].Roof, levels[Far].Roof))
            .Add(Weeds, StaticBatchingVolume.Bake(24, weeds))
            .Add(Sunbeams, new Mesh(CarrierAir.Sunbeams()))
            .Add(Sea, Coast.SeaPaint())
            .Add(Sea, new Mesh(Coast.Sea()))
            .Add(Backdrop, StaticBatchingVolume.Bake(200, coast));
    }

    // Each level is occluded only by its own geometry. The lower deck has more vertices, for the lamplight.
    private Level BakeProps(int level, MeshData deck, MeshData hangar)
    {
        bool isNear = level == Near;
        var above = BuilderFor(level);
        var below = BuilderFor(level);
        var roof = BuilderFor(level);
        foreach (var (at, prop) in Plan.Props)
        {
            var builder = prop is HangarRoof ? roof : prop is HangarDeck || at.Floor < 0 ? below : above;
            using (Plan.MoveTo(builder, at))
                prop.Build(builder, at.Seed);
        }

        new DeckLitter(above, floor: 0).Build();
        new DeckLitter(below, Ship.HangarFloor).Build();
        above.Mesh.Split(isNear ? 24 : 60);
        below.Mesh.Split(isNear ? 14 : 30);
        roof.Mesh.Split(isNear ? 14 : 30);
        var shade = new Occlusion(above.Mesh, below.Mesh, roof.Mesh, deck, hangar);
        var lamplight = new Lamplight(Lamplight.LampsOf(Plan), shade) { Bounce = position => Bounce * HangarDaylight.Indoors(position) };
        foreach (var mesh in (MeshData[])[above.Mesh, below.Mesh, roof.Mesh])
        {
            shade.Bake(mesh, reach: 3.5f, darkest: 0.34f);
            mesh.Change(vertex => HangarDaylight.Dim(Weathered(vertex)));
            lamplight.Bake(mesh);
        }
        return new Level(above.Mesh, below.Mesh, roof.Mesh, shade, lamplight);
    }

    // Years of salt: all paint is blotched and faded, and dirtiest near the floor.
    private static Vertex Weathered(Vertex vertex)
    {
        if (vertex.Surface.Glow > 0 || vertex.Surface.Gloss > 0.9f)
            return vertex;

        var at = vertex.Position;
        float blotch = MathX.SmoothStep(0.4f, 0.8f, Noise.Value(at.X * 0.45f + at.Y * 0.6f, at.Z * 0.45f - at.Y * 0.4f, seed: 3));
        float aboveFloor = at.Y < -0.5f ? at.Y - Ship.HangarFloor : at.Y;
        float dirt = 0.08f + blotch * 0.3f + MathX.SmoothStep(1.2f, 0, aboveFloor) * 0.2f;
        return vertex with { Surface = vertex.Surface.Tint(Rgb.Mix(vertex.Surface.Colour, 0x4a382a, dirt)) };
    }

    private MeshData GrowWeeds(DeckPaint paint)
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(5);
        foreach (var tuft in Plan.Land.Tufts(density: 4, share: 1, Chance))
        {
            using (builder.At(tuft.Position))
                builder.Tuft(0.38f * tuft.Scale, 0x46502a, random);
        }
        return builder.Mesh;

        float Chance(float x, float z) => paint.Moss(x, z) >= 0.85f && !Ship.Openings.Any(hole => hole.Contains(x, z)) ? 1 : 0;
    }

    private sealed record Level(MeshData Above, MeshData Below, MeshData Roof, Occlusion Shade, Lamplight Lamplight);
}
