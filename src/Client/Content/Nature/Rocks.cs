using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Boulders: low-polygon balls, displaced and flattened here and there, with moss on top.</summary>
public static class Rocks
{
    // A boulder's half size along each axis, for a size of 1.
    private static readonly Vector3 Proportions = new(1, 0.7f, 0.85f);

    public static void Boulder(this MeshBuilder builder, float size, int seed)
    {
        var random = new RandomSource(seed);
        var cuts = new (Vector3 Normal, float Distance)[7];
        for (int i = 0; i < cuts.Length; i++)
        {
            var normal = new Vector3(random.Range(-0.5f, 0.5f), random.Range(-0.25f, 0.65f), random.Range(-0.5f, 0.5f));
            cuts[i] = (normal.Normalized(), random.Range(0.62f, 0.87f));
        }

        // The near one casts the shadow, so the far one must stay outside it.
        var (rings, around, swell) = Prop.IsNear(builder) ? (5, 8, 1) : (3, 6, 1.07f);
        int first = builder.Mesh.Vertices.Count;
        builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x77736a, 0x8d8676, random.Value()));
        builder.Solid([.. BallPoints(rings, around).Select(Push)], [.. BallFaces(rings, around)]);
        builder.Mesh.Change(Mossy, first);

        Vector3 Push(Vector3 point)
        {
            point *= 1 + (Noise.Value(point.X * 2 + 9, point.Z * 2 + point.Y * 3, seed: seed) - 0.5f) * 0.35f;
            foreach (var (normal, distance) in cuts)
                point *= distance / MathF.Max(distance, Vector3.Dot(point, normal));
            return point * Proportions * size * swell;
        }

        Vertex Mossy(Vertex vertex)
        {
            float moss = MathX.SmoothStep(0.72f, 0.95f, vertex.Normal.Y + random.Range(-0.125f, 0.125f)) * 0.75f;
            return vertex with { Surface = vertex.Surface.Tint(Rgb.Mix(vertex.Surface.Colour, 0x66703a, moss)) };
        }
    }

    // The rings from the bottom up, each turned half a step further than the last; then the two poles.
    private static IEnumerable<Vector3> BallPoints(int rings, int around)
    {
        for (int ring = 0; ring < rings; ring++)
        {
            var (radius, depth) = float.SinCosPi((ring + 1f) / (rings + 1));
            for (int step = 0; step < around; step++)
            {
                var (sine, cosine) = float.SinCosPi((step * 2f + ring) / around);
                yield return new Vector3(cosine * radius, -depth, sine * radius);
            }
        }
        yield return -Vector3.UnitY;
        yield return Vector3.UnitY;
    }

    private static IEnumerable<int[]> BallFaces(int rings, int around)
    {
        int bottom = rings * around, top = bottom + 1;
        for (int step = 0; step < around; step++)
        {
            yield return [bottom, Point(0, step + 1), Point(0, step)];
            for (int ring = 0; ring < rings - 1; ring++)
            {
                yield return [Point(ring, step), Point(ring, step + 1), Point(ring + 1, step)];
                yield return [Point(ring, step + 1), Point(ring + 1, step + 1), Point(ring + 1, step)];
            }
            yield return [top, Point(rings - 1, step), Point(rings - 1, step + 1)];
        }

        int Point(int ring, int step) => ring * around + step % around;
    }
}
