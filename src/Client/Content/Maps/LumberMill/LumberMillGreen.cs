using Brakmoor.Engine.Modelling;
using Plan = Brakmoor.Client.Content.LumberMillPlan;

namespace Brakmoor.Client.Content;

/// <summary>Builds the foliage in and around the timber yard.</summary>
internal static class LumberMillGreen
{
    /// <summary>Trees and undergrowth: a few shapes with their own shade baked in, copied in many sizes and tones.</summary>
    public static MeshData Woods(bool isNear)
    {
        var spruces = Shapes(5, (builder, seed) => builder.Spruce(seed, whorls: isNear ? 15 : 6, branches: isNear ? 9 : 5));
        var heather = Shapes(4, (builder, seed) => builder.Heather(seed, spikes: isNear ? 40 : 9));
        var bracken = Shapes(4, (builder, seed) => builder.Bracken(seed, fronds: isNear ? 13 : 4));
        var woods = new MeshData();
        var random = new RandomSource(5);
        foreach (var (at, height) in Plan.Trees)
            Plant(spruces, at, new Vector3(random.Range(0.85f, 1.15f), 1, 1) * height);

        for (int i = 0; i < 1100; i++)
        {
            var at = new Spot(random.Range(-62, 62f), random.Range(-62, 62f), random.Range(0, 360f));
            if (!Plan.Land.IsWild(at.X, at.Z))
                continue;

            // Bracken would hide the way in from the south.
            float heath = Land.Heath(at.X, at.Z);
            if (heath >= 0.6f)
                Plant(heather, at, new Vector3(random.Range(0.35f, 0.75f)));
            else if (heath <= 0.4f && (MathF.Abs(at.X) > 13 || at.Z > -20))
                Plant(bracken, at, new Vector3(random.Range(0.28f, 0.58f)));
        }
        return woods;

        void Plant(MeshData[] shapes, Spot at, Vector3 size)
        {
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(at.Turn * MathX.Deg2Rad);
            place.Translation = Plan.Land.On(at.X, at.Z, -0.03f);
            woods.Append(random.Pick(shapes), place, tone: random.Range(0.82f, 1.18f));
        }
    }

    /// <summary>The forest beyond the battlefield, all in the sun.</summary>
    public static MeshData Hills()
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(6);
        for (int i = 0; i < 4400; i++)
        {
            var place = (random.OnUnitCircle() * (92 + MathF.Pow(random.Value(), 0.7f) * 165)).OnGround();
            using (builder.At(Plan.Land.On(place.X, place.Z, -0.5f), yaw: place.Heading(), scale: random.Range(9, 18f)))
                builder.FarSpruce(tone: random.Range(0.75f, 1.25f), halfWidth: random.Range(0.2f, 0.27f));
        }
        builder.Mesh.Change(vertex => vertex with { Edge = 1 });
        return builder.Mesh;
    }

    /// <summary>Fewer tries give the first tufts of more tries, so that the levels of detail agree.</summary>
    public static MeshData Grass(LandPaint paint, int tries)
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(9);
        for (int i = 0; i < tries; i++)
        {
            float x = random.Range(-60, 60f), z = random.Range(-60, 60f);
            if (Plan.Land.Bare(x, z) + Noise.Cloud(x * 0.5f, z * 0.5f, octaves: 2, seed: 31) > 0.85f)
                continue;

            using (builder.At(Plan.Land.On(x, z, -0.02f)))
                builder.Tuft(random.Range(0.18f, 0.44f), paint.ColourAt(x, z), random);
        }
        return builder.Mesh;
    }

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
