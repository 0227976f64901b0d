using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The colours of a shrub, from its shaded foot to its flowers.</summary>
public readonly record struct ShrubColours(uint Foot, uint Body, uint Bloom)
{
    public static readonly ShrubColours Ling = new(0x2c2c1e, 0x4e3a48, 0x9c6c9c), Bell = new(0x2a2a20, 0x463450, 0x805a9a);
    public static readonly ShrubColours Faded = new(0x2a2e1c, 0x48462e, 0x8c6e7c), Gorse = new(0x1e2a16, 0x34481f, 0xb89c2a);
    public static readonly ShrubColours Thorn = new(0x1e2816, 0x364a24, 0x667a34);
}

/// <summary>Dense, rounded foliage that still covers the ground from afar.</summary>
public static class Shrubs
{
    /// <summary>A dome with a radius of one metre, set with sprigs.</summary>
    public static void Shrub(this MeshBuilder builder, ShrubColours colours, int seed, int sprigs)
    {
        const float goldenAngle = 137.5f, height = 0.42f;
        const int sides = 5;
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Grass with { Sway = 0.2f };
        uint crown = Rgb.Mix(colours.Body, colours.Bloom, sprigs == 0 ? 0.6f : 0.3f);
        for (int side = 0; side < sides; side++)
            builder.Leaf(Foot(side), new(Vector3.UnitY * height, Vector3.UnitY, crown), Foot(side + 1));

        for (int sprig = 0; sprig < sprigs; sprig++)
        {
            float radius = MathF.Sqrt((sprig + 0.5f) / sprigs) * 0.88f, root = height * (1 - radius) - 0.04f;
            float halfWidth = 0.6f / MathF.Sqrt(sprigs), length = random.Range(0.2f, 0.46f) + radius * 0.1f;
            var normal = new Vector3(0, 1, radius * 1.2f);
            uint stem = Rgb.Mix(colours.Body, colours.Foot, radius * 0.6f);
            uint tip = Rgb.Mix(colours.Bloom, colours.Body, random.Value() * 0.45f);
            using var outwards = builder.At(0, 0, 0, yaw: sprig * goldenAngle);
            using var twisted = builder.At(0, root, radius, yaw: random.Range(-40, 40f));
            builder.Leaf(
                new(new(-halfWidth, 0, 0), normal, stem),
                new(new(0, length, radius * 0.14f), normal, tip),
                new(new(halfWidth, 0, 0), normal, stem));
        }

        LeafCorner Foot(int side)
        {
            var outward = Quaternion.Yaw(side * 360f / sides).Rotate(Vector3.UnitZ);
            return new LeafCorner(outward, outward + Vector3.UnitY, Rgb.Mix(colours.Foot, colours.Body, 0.4f));
        }
    }
}
