/*
 * Adds masonry walls and rough slabs to a builder. Both methods set Surface themselves and leave
 * the last stone's tint on the builder, so callers set their own afterwards. They draw from the
 * caller's random source, which ties their look to all that was drawn before.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Dressed and weathered stone.</summary>
public static class Stonework
{
    /// <summary>A wall of squared blocks along x.</summary>
    /// <param name="isStone">Whether there is a block at an x and a y; for doors, windows and gables.</param>
    public static void Ashlar(
        this MeshBuilder builder, float width, float height, uint colour, RandomSource random, Func<float, float, bool>? isStone = null)
    {
        // Rounds to whole courses and blocks and then stretches them to fit: a height of 10 gives
        // 12 courses of 0.83. Width must be above 0.65 and height above 0.4, or there is nothing
        // to divide by.
        int courses = (int)MathF.Round(height / 0.8f), blocks = (int)MathF.Round(width / 1.3f);
        float course = height / courses, block = width / blocks;
        for (int row = 0; row < courses; row++)
        {
            // Odd rows start half a block early to break the joints, and the clamps below cut the
            // end blocks to the wall. The 0.01 keeps rounding from adding a sliver at the end.
            for (float start = row % 2 * -block / 2; start < width - 0.01f; start += block)
            {
                float left = MathF.Max(0, start), right = MathF.Min(width, start + block);
                float x = (left + right - width) / 2, y = (row + 0.5f) * course;
                uint weathered = Rgb.Mix(colour, 0x5c584e, random.Value() * 0.5f);
                builder.Surface = Surfaces.Rock.Tint(Rgb.Scale(weathered, random.Range(0.85f, 1.1f)));
                float depth = random.Range(0.6f, 0.72f);
                // No test means a full wall, since null is not false. The random draws come first,
                // so an opening doesn't change the stones around it.
                if (isStone?.Invoke(x, y) != false)
                    builder.Box(x, y, 0, right - left - 0.04f, course - 0.03f, depth, bevel: 0);
            }
        }
    }

    /// <summary>A slab of granite with rounded edges and lichen on top.</summary>
    public static void Slab(this MeshBuilder builder, float radius, float height, RandomSource random, float taper = 0.82f)
    {
        const int corners = 9;
        var oval = new Vector3(1, 1, 0.75f);
        // Drawn once and stored, so that all four rings share one outline. A lazy sequence would
        // draw new corners for each ring.
        float[] reach = [.. Enumerable.Range(0, corners).Select(_ => radius * random.Range(0.8f, 1.1f))];
        int first = builder.Mesh.Vertices.Count;
        builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x5c5a58, 0x77736c, random.Value()));
        builder.Loft([Ring(0.84f, 0), Ring(1, 0.25f), Ring(0.6f + taper * 0.45f, 0.72f), Ring(taper, 1)], bevel: 0);
        builder.Mesh.Change(WithLichen, first);

        Vector3[] Ring(float scale, float up) =>
            [.. reach.Select((far, i) => Quaternion.Yaw(i * 360f / corners).Rotate(new(0, up * height, far * scale)) * oval)];

        static Vertex WithLichen(Vertex vertex)
        {
            float patch = Noise.Value(vertex.Position.X + 200, vertex.Position.Z + vertex.Position.Y + 200);
            // Faces that look up get more: with a patch of 0.7 a level top gets the full 0.6, an
            // upright side about 0.16 and an underside none.
            float lichen = MathX.SmoothStep(0.5f, 1.1f, patch + vertex.Normal.Y * 0.4f) * 0.6f;
            return vertex with { Surface = vertex.Surface.Tint(Rgb.Mix(vertex.Surface.Colour, 0x6a6e3c, lichen)) };
        }
    }
}
