using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>
/// The trunks of old pines, standing or fallen. They are shaded like ground: a texture gives the plates of the bark,
/// and a vertex's edge says how far its own colour, moss or young red bark, covers them.
/// </summary>
public static class Boles
{
    private const uint YoungBark = 0x7c482a;
    private const float TileHeight = 12;

    private static readonly Surface Plated = Surfaces.Bark with { Wear = 1 }, Fallen = Plated with { Gloss = 0 };

    public static bool IsStanding(Vertex vertex) => vertex.Surface == Plated.Tint(vertex.Surface.Colour);

    public static bool IsFallen(Vertex vertex) => vertex.Surface == Fallen.Tint(vertex.Surface.Colour);

    /// <summary>The fraction of its radius that a trunk keeps at a height.</summary>
    public static float Taper(float y, float height) => 1 - 0.9f * MathF.Pow(MathX.Clamp01(y / height), 1.3f);

    /// <summary>Long plates between dark furrows; it repeats both ways.</summary>
    public static Texture Bark() => Texture.Paint(768, (u, v) =>
    {
        const int plates = 9;
        float wander = (Noise.Cloud(u * 8, v * 8, octaves: 3, period: 8, seed: 1) - 0.5f) * 0.7f;
        var (near, next) = Noise.Cells(u * plates + wander, v * plates + wander, period: plates, seed: 2);
        float flakes = Noise.Cloud(u * 28, v * 56, octaves: 3, period: 28, seed: 3);
        float tone = Noise.Cloud(u * 5, v * 5, octaves: 3, period: 5, seed: 4);
        var plate = Rgb.ToVector(Rgb.Mix(0x5e3d2a, 0x5e5044, MathX.SmoothStep(0.35f, 0.7f, tone))) * (0.72f + flakes * 0.56f);
        float raised = MathX.SmoothStep(0, 0.2f, next - near + (flakes - 0.5f) * 0.2f);
        return new Vector4(Vector3.Lerp(Rgb.ToVector(0x261b17), plate * (1.1f - near * 0.3f), raised), 0);
    }, repeats: true);

    /// <summary>A trunk along y, open at both ends.</summary>
    /// <param name="rings">The heights of its cross-sections.</param>
    /// <param name="flare">How far the buttresses spread at the foot, in radii. Without any, it lies, and has moss on its -z side.</param>
    public static void Bole(this MeshBuilder builder, float radius, float height, float[] rings, float flare, int seed)
    {
        const int buttresses = 5;
        int sides = Prop.IsNear(builder) ? 20 : 10, tiles = (int)MathF.Round(radius * 1.7f);

        // The near one casts the shadow, so the far one must stay outside it.
        float swell = Prop.IsNear(builder) ? 1 : 1.07f;
        var bole = new MeshData();
        foreach (var (ring, y) in rings.Index())
        {
            for (int side = 0; side <= sides; side++)
            {
                int here = bole.Vertices.Count, below = here - sides - 1;
                bole.Vertices.Add(Corner(y, side));
                if (ring > 0 && side > 0)
                    bole.Indices.AddRange([below - 1, here, below, below - 1, here - 1, here]);
            }
        }
        builder.Append(bole);

        Vertex Corner(float y, int side)
        {
            var around = Point(y, side + 1) - Point(y, side + sides - 1);
            var normal = Vector3.Cross(around, Point(y + 0.3f, side) - Point(y - 0.3f, side)).Normalized();
            float damp = Noise.Value(side * 5f / sides, y * 0.4f, period: 5, seed);
            float moss = flare > 0 ? MathX.SmoothStep(damp * 5, damp * 5 - 2.5f, y) : MathX.SmoothStep(0.5f, 1.1f, damp * 0.7f - normal.Z);
            float youth = flare > 0 ? MathX.SmoothStep(4, 24, y) : 0;
            var surface = (flare > 0 ? Plated : Fallen).Tint(youth > 0 ? YoungBark : Crags.Moss);
            var uv = new Vector2(side * tiles / (float)sides, y / TileHeight + Noise.Hash(seed, 3));
            return new Vertex(Point(y, side), normal, uv, surface, Edge: MathF.Max(moss * 0.72f, youth * 0.55f));
        }

        Vector3 Point(float y, int side)
        {
            float around = side % sides / (float)sides, lobe = MathF.Pow(0.5f + 0.5f * float.CosPi(around * 2 * buttresses), 1.5f);
            float strength = 0.7f + 0.6f * Noise.Hash((int)MathF.Round(around * buttresses) % buttresses, seed);
            float above = MathF.Max(y, -0.5f), foot = MathF.Exp(-above / 1.1f) * lobe * strength + MathF.Exp(-above / 2.5f) * 0.2f;
            float bulge = 0.9f + 0.2f * Noise.Value(around * 5, y * 0.25f + 9, period: 5, seed);
            float reach = radius * swell * (Taper(y, height) * bulge + foot * flare);
            return Quaternion.Yaw(around * 360 + y * 1.3f + seed * flare).Rotate(new Vector3(0, y, reach));
        }
    }

    /// <summary>Closes a broken trunk with splinters that point along y.</summary>
    public static void Splinters(this MeshBuilder builder, float radius, int seed)
    {
        const int count = 9;
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Timber.Tint(0x5a3c24);
        builder.Lathe([new(radius * 1.05f, -0.1f), new(0, 0.15f)], 0, 12);
        for (int i = 0; i < count; i++)
        {
            float length = random.Range(0.4f, 1.3f), outwards = radius * random.Range(0.5f, 0.8f);
            builder.Surface = Surfaces.FreshWood.Tint(Rgb.Mix(0x5e4028, 0x96703f, random.Value()));
            using (builder.At(0, 0, 0, yaw: i * 360f / count))
                builder.Taper(0, length / 2 - 0.1f, outwards, radius * 0.6f, length, radius * 0.35f, 0.1f, 0.05f, bevel: 0);
        }
    }

    /// <summary>What is left of a dead limb: blunt, along z.</summary>
    public static void Snag(this MeshBuilder builder, float radius, float length)
    {
        builder.Surface = Surfaces.Bark.Tint(0x54463c);
        using (builder.At(0, 0, 0, pitch: 90))
            builder.Lathe([new(radius, 0), new(radius * 0.55f, length), new(0, length + radius * 0.4f)], 0, 5);
    }

    /// <summary>A limb that thins out through three points.</summary>
    public static void Limb(this MeshBuilder builder, float radius, Vector3 from, Vector3 elbow, Vector3 tip)
    {
        int sides = Prop.IsNear(builder) ? 4 : 3;
        var forward = (tip - from).Normalized();
        var right = Vector3.Cross(forward, new Vector3(0.1f, 1, 0)).Normalized();
        for (int side = 0; side < sides; side++)
        {
            Vector3 one = Outward(side), next = Outward(side + 1);
            builder.Leaf(Corner(from, one, 1), Corner(from, next, 1), Corner(elbow, next, 0.65f));
            builder.Leaf(Corner(from, one, 1), Corner(elbow, next, 0.65f), Corner(elbow, one, 0.65f));
            builder.Leaf(Corner(elbow, one, 0.65f), Corner(elbow, next, 0.65f), Corner(tip, one + next, 0));
        }

        Vector3 Outward(int side) => Quaternion.AngleAxis(side % sides * 360f / sides, forward).Rotate(right);

        LeafCorner Corner(Vector3 middle, Vector3 outward, float share) =>
            new(middle + outward * radius * share, outward, builder.Surface.Colour);
    }
}
