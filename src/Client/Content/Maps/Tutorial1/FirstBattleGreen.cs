/*
 * Grows the plants of the moor and merges them into meshes with levels of detail. Shrubs gathers
 * Plant records from Scatter and Crowns, sorts them into squares and has Join merge each square on
 * a worker, while Grass builds its tufts straight into one mesh. Rays towards the sun decide the
 * Edge value of each plant's vertices. The random sources are seeded with constants or a square's
 * plant count, so a bake does not depend on which worker runs first.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the moor's foliage. It is dense only where a camera comes: along the roads and the pit's rim.</summary>
internal static class FirstBattleGreen
{
    /// <summary>
    /// Square is the side of one merged patch of shrubs. FineReach is how near a road a plant must
    /// stand to get its finest shape.
    /// </summary>
    private const float Square = 20, FineReach = 22;
    private const int Levels = 3;

    /// <summary>Heather, gorse, bracken and the crowns of thorn trees, as one mesh for each square.</summary>
    public static Mesh[] Shrubs(Occlusion things)
    {
        // The lazy sequences run to their end here, before the workers start. A plant at x = 27
        // gives 27 / 20 = 1.35, which rounds to 1, the square centred on x = 20.
        Plant[][] squares =
        [
            .. Scatter().Concat(Crowns())
                .GroupBy(plant => Vector2.Round(plant.At.XZ() / Square))
                .Select(square => square.ToArray()),
        ];
        return BakeCache.InParallel(squares.Length, i => Join(squares[i], things));
    }

    /// <summary>Fewer tries give the first tufts of more tries, so that the levels of detail agree.</summary>
    public static MeshData Grass(int tries, PlateauPaint paint, Occlusion things)
    {
        var builder = new MeshBuilder();
        // The seed and the order of draws must not depend on the number of tries, or the coarse
        // level's tufts would no longer stand where fine ones do.
        var random = new RandomSource(9);
        for (int i = 0; i < tries; i++)
        {
            var road = i % 6 == 0 ? Plateau.HaulRoad : Plateau.MoorRoad;
            var place = road.At(random.Range(0, road.Length)) + random.OnUnitCircle() * random.Range(0, 20f);
            var (x, z) = (place.X, place.Y);
            // Bare ground gets a ragged edge: below 0.3 grass passes this test, above 0.7 it
            // fails, and between them the draw decides. Strong heath is left to the heather.
            if (Plateau.RimDistance(x, z) < 0.3f || paint.Bare(x, z) > random.Range(0.3f, 0.7f) || Plateau.Heath(x, z) > 0.72f)
                continue;

            int first = builder.Mesh.Vertices.Count;
            var at = Plateau.On(x, z, -0.02f);
            using (builder.At(at))
                builder.Tuft(random.Range(0.2f, 0.5f), paint.ColourAt(x, z), random);
            // Only the vertices added since first belong to this tuft, so earlier tufts keep their
            // own light.
            if (!IsShaded(things, at + Vector3.UnitY * 0.3f))
                builder.Mesh.Change(vertex => vertex with { Edge = 1 }, first);
        }
        return builder.Mesh;
    }

    private static IEnumerable<Plant> Scatter()
    {
        MeshData[][] heather =
            [Kind(ShrubColours.Ling, 1), Kind(ShrubColours.Ling, 2), Kind(ShrubColours.Bell, 3), Kind(ShrubColours.Faded, 4)];
        var gorse = Kind(ShrubColours.Gorse, 5, moreSprigs: 24);
        var bracken = Shapes((builder, level) => builder.Bracken(4, fronds: level switch { 0 => 10, 1 => 4, _ => 0 }));
        var random = new RandomSource(5);
        for (int i = 0; i < 56_000; i++)
        {
            float x = random.Range(-Plateau.Half, Plateau.Half), z = random.Range(-Plateau.Half, Plateau.Half);
            float rim = Plateau.RimDistance(x, z), road = Plateau.RoadDistance(x, z);
            // Density is full within 14 of a road and gone at 34. The rim counts as a road at
            // least 18 away: 0.6 from the rim gives 19.8 and a near of about 0.8, and beyond 5.3
            // it adds nothing.
            float near = 1 - MathX.SmoothStep(14, 34, MathF.Min(road, rim * 3 + 18));
            if (rim < 0.6f || road < 3.4f || !random.Chance(0.03f + near))
                continue;

            // Plants grow larger where they are sparse: the factor is 1.05 beside a road and 1.8
            // far away.
            float heath = Plateau.Heath(x, z), size = random.Range(0.45f, 0.9f) * (1.8f - near * 0.75f);
            // Noise makes patches of one variety and the draw blurs their borders. With both parts
            // below 1 the sum stays under 3.9, so the index fits the four kinds of heather; other
            // weights need another look at that.
            int variety = (int)(Noise.Value(x * 0.2f + 40, z * 0.2f + 40) * 2.6f + random.Value() * 1.3f);
            // Gorse is tried first and needs no heath, only distance from the road. A heath from
            // 0.3 to 0.6 yields nothing else, which leaves room for grass.
            if (random.Chance(0.012f) && road > 7)
                yield return new(gorse, Plateau.On(x, z, -0.05f), new Vector3(1.5f, 1.9f, 1.5f) * size);
            else if (heath > 0.6f)
                yield return new(heather[variety], Plateau.On(x, z, -0.05f), new Vector3(1, 0.75f, 1) * size);
            else if (heath < 0.3f)
                yield return new(bracken, Plateau.On(x, z, -0.03f), new Vector3(1.25f, 0.85f, 1.25f) * size);
        }
    }

    private static IEnumerable<Plant> Crowns()
    {
        // The extra sprigs count at each level, so a crown has 68, 26 and 14 sprigs and does not
        // vanish from afar, while heather falls to 0 at the last level.
        var crown = Kind(ShrubColours.Thorn, 2, moreSprigs: 14);
        return from placed in FirstBattlePlan.Map.Props
               where placed.Prop is ThornTree
               from bough in ThornTree.Boughs(placed.At.Seed)
               let at = FirstBattlePlan.Map.Ground(placed.At) + Quaternion.Yaw(placed.At.Turn).Rotate(bough)
               select new Plant(crown, at, new(1.35f, 1.7f, 1.35f));
    }

    private static Mesh Join(Plant[] plants, Occlusion things)
    {
        MeshData[] levels = [.. Enumerable.Range(0, Levels).Select(_ => new MeshData())];
        // Each square has its own source, so workers share none.
        var random = new RandomSource(plants.Length);
        foreach (var plant in plants)
        {
            var (_, at, size) = plant;
            // Scale comes before the turn, so that the plant is stretched along its own axes; the
            // translation is set last and is not scaled.
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(random.Range(0, MathF.Tau));
            place.Translation = at;
            // Drawn once for a plant and used at each level, so its colour holds when the detail
            // changes.
            float tone = random.Range(0.82f, 1.15f);

            // Two rays, so that a post does not darken a whole shrub.
            bool isShaded = IsShaded(things, at + new Vector3(0.5f, 0.6f, 0)) && IsShaded(things, at + new Vector3(-0.5f, 0.9f, 0));
            for (int level = 0; level < Levels; level++)
            {
                int first = levels[level].Vertices.Count;
                levels[level].Append(plant.ShapeAt(level), place, tone);
                // The shapes come with Edge at 1 from Shapes, so only shaded plants need a change,
                // from their first vertex on.
                if (isShaded)
                    levels[level].Change(vertex => vertex with { Edge = 0.15f }, first);
            }
        }
        return new Mesh(levels);
    }

    // For a whole plant, since a ray for each corner would be most of the bake.
    private static bool IsShaded(Occlusion things, Vector3 at) => things.IsBlocked(at, FirstBattleScenery.TowardsSun, reach: 60);

    private static MeshData[] Kind(ShrubColours colours, int seed, int moreSprigs = 0) =>
        Shapes((builder, level) => builder.Shrub(colours, seed, sprigs: moreSprigs + level switch { 0 => 54, 1 => 12, _ => 0 }));

    /// <summary>A plant at each level of detail, all in the sun.</summary>
    private static MeshData[] Shapes(Action<MeshBuilder, int> build) =>
    [
        .. Enumerable.Range(0, Levels).Select(level =>
        {
            var builder = new MeshBuilder();
            build(builder, level);
            builder.Mesh.Change(vertex => vertex with { Edge = 1 });
            return builder.Mesh;
        }),
    ];

    private readonly record struct Plant(MeshData[] Shapes, Vector3 At, Vector3 Size)
    {
        // Only plants beside the moor's roads are ever seen from near.
        public MeshData ShapeAt(int level) =>
            Shapes[At.X < 4 && Plateau.RoadDistance(At.X, At.Z) < FineReach ? level : Math.Max(level, 1)];
    }
}
