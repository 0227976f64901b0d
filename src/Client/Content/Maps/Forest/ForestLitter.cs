/*
 * Scatters small solid litter over the forest floor into the builder it is given. Strew tries
 * random places and lets the ground's height, the meadow and the running number decide what lies
 * there, then heaps rubble around each viaduct pier that has lost part of its height. Prop.IsNear
 * tells whether the builder wants the detailed version; the coarse one leaves out small pieces and
 * uses simpler shapes, but keeps the rest in the same places.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The forest's litter, too low to need colliders: stones, dead branches, toadstools and rubble.</summary>
internal static class ForestLitter
{
    private static ForestLand Land => ForestPlan.Land;

    public static void Strew(MeshBuilder builder)
    {
        var random = new RandomSource(21);
        for (int i = 0; i < 4300; i++)
        {
            float x = random.Range(-80, 80f), z = random.Range(-80, 80f);
            // The product of two draws favours small pieces: 0.5 and 0.5 give 0.25. Only about 15
            // in 100 reach the 0.5 that the coarse version asks for.
            float size = random.Value() * random.Value(), turn = random.Range(0, 360f);
            if (Land.Outside(x, z) > 0 || Land.RoadDistance(x, z) < 2.6f || !Prop.IsNear(builder) && size < 0.5f)
                continue;

            var at = Land.On(x, z);
            using var _ = builder.At(at, yaw: turn);
            // Around the water level each accepted place gets a stone, which lines the stream's
            // edge.
            if (at.Y is > -0.35f and < 0.35f)
                Stone(builder, 0.3f + size * 0.9f, i);
            else if (i % 18 == 0 && at.Y > 1 && ForestLand.Meadow(x, z) < 0.5f)
                Branch(builder, 1.6f + size * 3);
            else if (i % 90 == 1 && ForestLand.Meadow(x, z) < 0.5f)
                Toadstools(builder);
            else if (i % 40 == 2)
                Stone(builder, 0.3f + size * 0.7f, i);
        }

        foreach (var (pier, _) in ForestPlan.Map.Props.Where(placed => placed.Prop is ViaductBay { Lost: > 0 }))
            Rubble(builder, pier);
    }

    private static void Stone(MeshBuilder builder, float size, int seed)
    {
        const int corners = 5;
        // Remembers where this stone's vertices begin, so that moss is not put on what was built
        // before it.
        int first = builder.Mesh.Vertices.Count;
        builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x585850, 0x7a766a, Noise.Hash(seed, 1)));
        float height = MathF.Min(0.42f, size * 0.5f);
        Vector3[][] rings = size > 0.5f && Prop.IsNear(builder)
            ? [Ring(1, -0.3f), Ring(0.9f, height * 0.55f), Ring(0.45f, height)]
            : [Ring(1, -0.2f), Ring(0.5f, height)];
        builder.Loft(rings, bevel: 0);
        builder.CoverWithMoss(first);

        Vector3[] Ring(float share, float y) =>
        [
            .. Solid.Ring(size * share, y, corners)
                .Select((point, i) => point * new Vector3(0.75f + Noise.Hash(seed, i) * 0.5f, 0.7f + Noise.Hash(i, seed) * 0.4f, 0.75f)),
        ];
    }

    private static void Branch(MeshBuilder builder, float length)
    {
        builder.Surface = Surfaces.Bark.Tint(0x66584a);
        builder.Limb(0.16f, new(0, 0.02f, -length / 2), new(0.25f, 0.16f, 0), new(-0.2f, 0.1f, length / 2));
        // Starts at the middle point of the first limb, so the two points must change together for
        // the twig to stay attached.
        builder.Limb(0.09f, new(0.25f, 0.16f, 0), new(0.6f, 0.3f, length * 0.15f), new(0.8f, 0.3f, length * 0.4f));
    }

    private static void Toadstools(MeshBuilder builder)
    {
        foreach (var (x, size) in ((float, float)[])[(0, 0.2f), (0.42f, 0.13f)])
        {
            using var _ = builder.At(x, 0, x * 0.4f);
            builder.Surface = new Surface(0xe0d6bc);
            builder.Lathe([new(size * 0.3f, -0.1f), new(size * 0.22f, size * 1.4f)], 0, 3);
            builder.Surface = new Surface(0xc8321e, Gloss: 0.5f);
            // The cap starts below the top of the stem and hides its end: at size 0.2 the stem
            // ends at 0.28 and the cap spans 0.24 to 0.36.
            builder.Lathe([new(size, size * 1.2f), new(0, size * 1.8f)], 0, 6);
        }
    }

    private static void Rubble(MeshBuilder builder, Spot pier)
    {
        // Its own source keeps the heap independent of the litter. The coarse version's 30 blocks
        // are the first 30 of the detailed one's 70.
        var random = new RandomSource(22);
        for (int i = 0; i < (Prop.IsNear(builder) ? 70 : 30); i++)
        {
            // The blocks fall in an ellipse of 6 by 13 metres, turned with the pier so that its
            // long side follows the viaduct.
            var aside = Quaternion.Yaw(pier.Turn).Rotate((random.InsideUnitCircle() * new Vector2(6, 13)).OnGround());
            builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x62603f, 0x8e806e, random.Value()));
            var at = Land.On(pier.X + aside.X, pier.Z + aside.Z, -0.05f);
            using (builder.At(at, random.Range(-20, 20f), random.Range(0, 360f), random.Range(-15, 15f)))
                builder.Box(0, 0, 0, random.Range(0.7f, 1.6f), 0.6f, 0.8f, bevel: 0);
        }
    }
}
