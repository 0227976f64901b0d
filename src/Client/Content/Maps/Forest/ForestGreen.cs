/*
 * Builds three foliage meshes for the playable area: what grows on props, the ferns and foxgloves,
 * and the grass. Crowns and Undergrowth take a level of detail, 0 being the finest, while Grass
 * takes a share and asks ForestPaint where grass may grow and in which colour. Random draws are
 * seeded, so repeated builds put plants in the same places.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the foliage inside the forest's border.</summary>
internal static class ForestGreen
{
    private static MapPlan Plan => ForestPlan.Map;
    private static ForestLand Land => ForestPlan.Land;

    /// <summary>The foliage of props: the crowns of the pines, birches, ivy.</summary>
    public static MeshData Crowns(int level)
    {
        var builder = new MeshBuilder();
        foreach (var (at, prop) in Plan.Props)
        {
            using (Plan.MoveTo(builder, at))
                (prop as IOvergrown)?.Grow(builder, at.Seed, level);
        }
        return builder.Mesh;
    }

    /// <summary>Ferns in drifts and around props, and foxgloves among them. From afar, only the large ferns stay.</summary>
    public static MeshData Undergrowth(int level)
    {
        // The order matters: the first three colours are for living ferns, and the last is for
        // withered ones.
        LeafColours[] colours = [new(0x2c4828, 0x64864a), new(0x2c4828, 0x527a46), new(0x344a26, 0x7c8e46), new(0x54402a, 0x9c7440)];
        var (fronds, leaflets) = level switch { 0 => (8, 8), 1 => (7, 0), _ => (5, 0) };
        MeshData[] ferns = [.. colours.Select((each, seed) => Shape(builder => builder.Fern(seed, fronds, leaflets, each)))];
        var foxgloves = Shape(builder => builder.Foxgloves(seed: 1));
        Vector2[] feet = [.. Plan.Props.Select(placed => new Vector2(placed.At.X, placed.At.Z))];

        var mesh = new MeshData();
        var random = new RandomSource(5);
        for (int i = 0; i < 12_000; i++)
        {
            var at = new Vector2(random.Range(-80, 80f), random.Range(-80, 80f));
            // All draws come before the test that may skip the plant, so each level sees the same
            // candidates and the coarser ones do not shift.
            float size = random.Range(0.6f, 1.2f), turn = random.Range(0, MathF.Tau), luck = random.Value();
            // The edges are reversed: shelter is 1 within 3 metres of a prop and falls to 0 at
            // 6.5.
            float shelter = MathX.SmoothStep(6.5f, 3, feet.Min(foot => Vector2.Distance(foot, at)));
            float drift = MathX.SmoothStep(0.56f, 0.72f, ForestLand.Moisture(at.X, at.Y)) * (1 - ForestLand.Meadow(at.X, at.Y));
            // A fern stands with a chance of 0.035 in the open, up to 0.635 beside a prop and up
            // to 0.735 in a drift. Level 2 keeps only sizes from 1.02 to 1.2, about three in ten.
            if (luck > MathF.Max(drift * 0.7f, shelter * 0.6f) + 0.035f || level == 2 && size < 1.02f || !IsWild(at))
                continue;

            bool isFoxglove = i % 23 == 0 && level == 0;
            bool isWithered = Noise.Value(at.X * 0.09f, at.Y * 0.09f, seed: 44) + luck * 0.3f > 0.78f;
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn);
            place.Translation = Land.On(at.X, at.Y, -0.05f);
            // Tone runs in seven steps from 0.85 to 1.15; i = 10 gives 0.85 + 3 * 0.05 = 1.
            mesh.Append(isFoxglove ? foxgloves : ferns[isWithered ? 3 : i % 3], place, tone: 0.85f + i % 7 * 0.05f);
        }
        return mesh;
    }

    public static MeshData Grass(ForestPaint paint, float share)
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(9);
        foreach (var tuft in Land.Tufts(density: 5.9f, share, Chance))
        {
            var foot = tuft.Position;
            // Water level is 0, so tufts on the lowest ground become taller reeds.
            bool isReed = foot.Y < 0.5f;
            using (builder.At(foot))
                builder.Tuft((isReed ? 0.6f : 0.36f) * tuft.Scale, Rgb.Mix(paint.ColourAt(foot.X, foot.Z), 0x5c6c36, 0.3f), random);
        }
        return builder.Mesh;

        float Chance(float x, float z) => paint.Grassiness(x, z) * Noise.Cloud(x * 0.5f, z * 0.5f, octaves: 2, seed: 31) * 1.6f;
    }

    /// <summary>
    /// Keeps plants off the tracks, the stream, the control points and the spawn points. Height is
    /// measured from the water, so 0.3 leaves out the bed and its wet edge.
    /// </summary>
    private static bool IsWild(Vector2 at) =>
        Land.Outside(at.X, at.Y) < 0 && Land.RoadDistance(at.X, at.Y) > 3 && Land.Height(at.X, at.Y) > 0.3f
        && Plan.ControlPoints.All(point => Vector2.Distance(new(point.X, point.Z), at) > ControlRing.Radius + 1.5f)
        && Plan.Bases.SelectMany(spots => spots).All(spot => Vector2.Distance(new(spot.X, spot.Z), at) > 5);

    /// <summary>
    /// Builds a plant once around the origin, so that it can be appended many times with a
    /// different placement.
    /// </summary>
    private static MeshData Shape(Action<MeshBuilder> build)
    {
        var builder = new MeshBuilder();
        build(builder);
        return builder.Mesh;
    }
}
