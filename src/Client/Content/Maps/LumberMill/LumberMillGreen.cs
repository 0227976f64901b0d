using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the foliage in and around the timber yard.</summary>
internal static class LumberMillGreen
{
    private const float Half = LumberMillLand.HalfSize;

    // The woods reach this far beyond the stockade, where the hills' cut-out trees take over.
    private const float WoodsDepth = 15;

    private static MapPlan Plan => LumberMillPlan.Map;
    private static Land Land => Plan.Land;

    /// <summary>Trees and undergrowth: a few shapes with their own shade baked in, copied in many sizes and tones.</summary>
    public static MeshData Woods(bool isNear, bool hasUndergrowth)
    {
        var spruces = Shapes(5, (builder, seed) => builder.Spruce(seed, whorls: isNear ? 15 : 6, branches: isNear ? 9 : 5));
        var woods = new MeshData();
        var random = new RandomSource(5);
        foreach (var (at, height) in TreesAround().Concat(TreesOnCrags()))
        {
            var size = new Vector3(random.Range(0.85f, 1.15f), 1, 1) * height;
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(random.Range(0, MathF.Tau));
            place.Translation = at;
            woods.Append(random.Pick(spruces), place, tone: random.Range(0.82f, 1.18f));
        }

        if (hasUndergrowth)
            Undergrowth(isNear).BakeInto(woods);
        return woods;
    }

    /// <summary>The forest beyond the battlefield, all in the sun.</summary>
    public static MeshData Hills()
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(6);
        for (int i = 0; i < 4400; i++)
        {
            var place = (random.OnUnitCircle() * (Half + WoodsDepth + MathF.Pow(random.Value(), 0.95f) * 150)).OnGround();
            if (Land.Outside(place.X, place.Z) < WoodsDepth - 1)
                continue;

            using (builder.At(Land.On(place.X, place.Z, -0.5f), yaw: place.Heading(), scale: random.Range(9, 18f)))
                builder.FarSpruce(tone: random.Range(0.75f, 1.25f), halfWidth: random.Range(0.2f, 0.27f));
        }
        builder.Mesh.Change(vertex => vertex with { Edge = 1 });
        return builder.Mesh;
    }

    public static MeshData Grass(GroundPaint paint, float share)
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(9);
        foreach (var tuft in Land.Tufts(density: 5.1f, share, Chance))
        {
            using (builder.At(tuft.Position))
                builder.Tuft(0.31f * tuft.Scale, paint.ColourAt(tuft.Position.X, tuft.Position.Z), random);
        }
        return builder.Mesh;

        static float Chance(float x, float z) => Land.Bare(x, z) + Noise.Cloud(x * 0.5f, z * 0.5f, octaves: 2, seed: 31) > 0.85f ? 0 : 1;
    }

    private static EnvironmentGenerator Undergrowth(bool isNear)
    {
        var heather = Shapes(4, (builder, seed) => builder.Heather(seed, spikes: isNear ? 40 : 9));
        var bracken = Shapes(4, (builder, seed) => builder.Bracken(seed, fronds: isNear ? 13 : 4));
        return Land.Scatter(
            Layer("Heather", heather, 0.55f, heath => heath >= 0.6f),
            Layer("Bracken", bracken, 0.43f, heath => heath <= 0.4f));

        static EnvironmentGeneratorLayer Layer(string name, MeshData[] shapes, float size, Func<float, bool> growsIn) => new(name)
        {
            Density = 0.08f,
            ScaleDistortion = 0.36f,
            ToneDistortion = 0.18f,
            Depth = 0.03f,
            LayerMask = (x, z) => growsIn(LumberMillLand.Heath(x, z)) && Land.IsWild(x, z) ? 1 : 0,
            Items = [.. shapes.Select(shape => new EnvironmentGeneratorItem(shape, size))],
        };
    }

    /// <summary>Dense behind the stockade, thinner further out.</summary>
    private static List<(Vector3 At, float Height)> TreesAround()
    {
        const float apart = 3.6f, reach = Half + WoodsDepth;
        var random = new RandomSource(5);
        List<(Vector3 At, float Height)> trees = [];
        while (trees.Count < 400)
        {
            var place = new Vector2(random.Range(-reach, reach), random.Range(-reach, reach));
            float outside = Land.Outside(place.X, place.Y);
            bool isWanted = outside is > 2.8f and < WoodsDepth && random.Chance(1.1f - outside / WoodsDepth);
            if (isWanted && Land.RoadDistance(place.X, place.Y) >= 5 && trees.All(tree => Vector2.Distance(tree.At.XZ(), place) >= apart))
                trees.Add((Land.On(place.X, place.Y, -0.4f), random.Range(9, 17f)));
        }
        return trees;
    }

    private static IEnumerable<(Vector3 At, float Height)> TreesOnCrags() =>
        from placed in Plan.Props
        from tree in (placed.Prop as Crag)?.Trees(placed.At.Seed) ?? []
        select (Plan.ToWorld(placed.At, tree.At), tree.Height);

    private static MeshData[] Shapes(int count, Action<MeshBuilder, int> build) =>
    [
        .. Enumerable.Range(0, count).Select(seed =>
        {
            var builder = new MeshBuilder();
            build(builder, seed);
            new Occlusion(builder.Mesh).Bake(builder.Mesh, reach: 0.22f, darkest: 0.3f);
            return builder.Mesh;
        }),
    ];
}
