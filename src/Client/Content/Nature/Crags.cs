/*
 * Shapes stone blocks and paints the tiling texture that goes with them. Block draws one random
 * outline, repeats it at several heights, lofts the rings, and then has CoverWithMoss recolour
 * just the vertices it added. CoverWithMoss also works on other geometry, and uses IsBlock to
 * decide whether a vertex gets an edge value. The same seed gives the same block only while the
 * order of the random draws stays the same.
 */
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Angular blocks of weathered stone. Like <see cref="Boles"/> they have a texture, which moss covers here and there.</summary>
public static class Crags
{
    public const uint Moss = 0x465a2c;

    private static readonly Surface Layered = Surfaces.Rock with { Wear = 1 };

    /// <summary>
    /// Tinting Layered with the vertex's own colour takes colour out of the comparison, so a block
    /// is still recognised after moss has recoloured it.
    /// </summary>
    public static bool IsBlock(Vertex vertex) => vertex.Surface == Layered.Tint(vertex.Surface.Colour);

    /// <summary>Beds of gritstone with cracks and lichen; it repeats both ways.</summary>
    public static Texture Stone() => Texture.Paint(768, (u, v) =>
    {
        float wander = Tiled(6, 6, seed: 1) - 0.5f, grit = Tiled(48, 48, seed: 2), beds = Tiled(3, 24, seed: 3);
        // Three cells across but six up make each about twice as wide as it is high, like flat
        // beds.
        var (near, next) = Noise.Cells(u * 3 + wander * 0.35f, v * 6 + wander * 0.5f, period: 3, seed: 4);
        // The two nearest cell distances are equal on a boundary, so the first factor is 1 there
        // and fades to 0 at a difference of 0.045. The second one breaks the cracks up into
        // stretches.
        float crack = MathX.SmoothStep(0.045f, 0, next - near) * MathX.SmoothStep(0.35f, 0.6f, Tiled(5, 5, seed: 5));
        uint colour = Rgb.Mix(0x4e5054, 0x7a7872, MathX.SmoothStep(0.25f, 0.75f, beds * 0.6f + Tiled(4, 4, seed: 6) * 0.4f));
        colour = Rgb.Mix(colour, 0x9a9e8c, MathX.SmoothStep(0.62f, 0.68f, Tiled(12, 12, seed: 7) * 0.75f + grit * 0.25f) * 0.7f);
        colour = Rgb.Mix(colour, Moss, MathX.SmoothStep(0.6f, 0.68f, Tiled(5, 5, seed: 8) * 0.8f + grit * 0.2f) * 0.7f);
        return new Vector4(Rgb.ToVector(colour) * (0.82f + grit * 0.36f) * (1 - crack * 0.6f), 0);

        // One period serves both axes, so up must be a multiple of across or the texture would
        // show a seam in v: 24 up with 3 across is eight whole periods.
        float Tiled(int across, int up, int seed) => Noise.Cloud(u * across, v * up, octaves: 3, period: across, seed);
    }, repeats: true);

    /// <summary>A block with chamfered shoulders that stands on a point.</summary>
    /// <param name="taper">The fraction of its width that it keeps at the top.</param>
    /// <param name="isPale">It is of a light stone, on which little grows.</param>
    public static void Block(this MeshBuilder builder, Vector3 foot, Vector3 size, int seed, float taper = 0.88f, bool isPale = false)
    {
        const int corners = 8;
        var random = new RandomSource(seed);
        // A fraction of the height: a block of 1 by 2 by 1 gets 0.16 / 2 = 0.08. The cap of 0.25
        // keeps this ring above the one at 0.4.
        float shoulder = MathF.Min(0.25f, MathF.Min(size.X, size.Z) * 0.16f / size.Y);
        var tilt = random.InsideUnitCircle() * MathF.Min(0.3f, size.Y * 0.25f / MathF.Max(size.X, size.Z));
        // Must be an array: Corner draws random numbers, so a lazy sequence would give every level
        // a different outline.
        Vector2[] outline = [.. Enumerable.Range(0, corners).Select(Corner)];
        (float Up, float Width)[] levels = Prop.IsNear(builder)
            ? [(0, 0.92f), (0.4f, (1.5f + taper * 0.5f) / 2), (1 - shoulder, taper), (1, taper * 0.72f)]
            : [(0, 1), (1 - shoulder, taper * 1.04f), (1, taper * 0.74f)];

        // Marks where this block's vertices begin, so that the moss leaves earlier geometry in the
        // builder alone.
        int first = builder.Mesh.Vertices.Count;
        float crease = builder.Crease, grain = builder.Grain;
        builder.Surface = Layered.Tint(isPale ? 0xb8bcc0 : Rgb.Scale(0x74787a, random.Range(0.7f, 1.2f)));
        builder.Crease = 16;
        builder.Grain = 0.11f;
        var rings = levels.Select(level => outline.Select((corner, i) => Point(corner, i, level.Up, level.Width)).ToArray());
        builder.Loft([.. rings], bevel: 0);
        builder.Crease = crease;
        builder.Grain = grain;
        builder.CoverWithMoss(first, dryness: isPale ? 0.3f : 0.08f);

        // Between a circle and a square.
        Vector2 Corner(int index)
        {
            // Corners are 45 degrees apart and stray by at most 13.5, so neighbours never swap
            // places and the outline cannot cross itself.
            var (sine, cosine) = float.SinCosPi((index + 0.5f + random.Range(-0.3f, 0.3f)) * 2 / corners);
            // It is 1 along an axis and 0.71 on a diagonal. Dividing by it would make a full
            // square; the power of 0.8 pushes a diagonal out by 1.32 instead of 1.41.
            float square = MathF.Max(MathF.Abs(sine), MathF.Abs(cosine));
            return new Vector2(sine, cosine) * random.Range(0.86f, 1) / MathF.Pow(square, 0.8f) * size.XZ() / 2;
        }

        Vector3 Point(Vector2 corner, int index, float up, float width)
        {
            float bulge = 1 + (Noise.Value(index * 3, up * 3, seed: seed) - 0.5f) * 0.16f;
            // Only the ring at 0.4 gets the large slip, because the shoulder lies at 0.75 or
            // higher. The foot and top stay nearly even.
            float slip = (Noise.Hash(index, (int)(up * 10), seed) - 0.5f) * size.Y * (up is > 0 and < 0.7f ? 0.18f : 0.03f);
            return foot + (corner * width * bulge).OnGround(size.Y * up + slip + Vector2.Dot(corner, tilt) * up);
        }
    }

    /// <summary>Greens what faces up, from the given vertex on.</summary>
    public static void CoverWithMoss(this MeshBuilder builder, int first, float dryness = 0) => builder.Mesh.Change(vertex =>
    {
        var at = vertex.Position;
        float patch = Noise.Value(at.X * 0.5f + at.Y * 0.4f, at.Z * 0.5f - at.Y * 0.3f, seed: 61);
        uint moss = Rgb.Mix(0x384e26, 0x5e6c30, Noise.Value(at.X * 0.8f, at.Z * 0.8f, seed: 62));
        // A vertical side reaches at most 0.75 - 0.08 = 0.67 on an ordinary block, which gives a
        // thin cover, and 0.45 on a pale one, which gives none. Upward faces gain up to 0.7 more.
        float cover = MathX.SmoothStep(0.5f, 1.05f, vertex.Normal.Y * 0.7f + patch * 0.75f - dryness);
        var surface = vertex.Surface.Tint(Rgb.Mix(vertex.Surface.Colour, moss, cover));
        return vertex with { Surface = surface, Edge = IsBlock(vertex) ? 0.24f + cover * 0.6f : 0 };
    }, first);
}
