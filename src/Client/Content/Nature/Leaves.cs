using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The two colours between which the leaves of one plant vary.</summary>
public readonly record struct LeafColours(uint Dark, uint Bright)
{
    public static readonly LeafColours Pine = new(0x1a3026, 0x566e34), Gold = new(0x8a6a1c, 0xe0b236), Lime = new(0x3d5a20, 0x93a83a);
    public static readonly LeafColours Creeper = new(0x6a2016, 0xc8562a), Ivy = new(0x1d3a1e, 0x527a30);
}

/// <summary>The foliage of the old forest. Coarser levels of detail have fewer and larger leaves in the same places.</summary>
public static class Leaves
{
    /// <summary>A flat cushion of needles at the end of a pine's limb.</summary>
    public static void NeedlePad(this MeshBuilder builder, Vector3 centre, float radius, int sprays, int seed)
    {
        var random = new RandomSource(seed);
        var (dark, bright) = LeafColours.Pine;
        float length = radius * 2.9f / MathF.Sqrt(sprays + 6);
        builder.Surface = Surfaces.Needles;
        for (int spray = 0; spray < sprays; spray++)
        {
            var aside = random.InsideUnitCircle();
            float up = random.Value() * (1 - aside.LengthSquared() * 0.8f);
            var root = centre + aside.OnGround(up * 0.55f) * radius * 0.85f;
            var way = (aside.OnGround(0.25f + up * 0.4f) + random.OnUnitSphere() * 0.55f).Normalized();
            var across = Vector3.Cross(way, Vector3.UnitY * 0.6f + random.OnUnitSphere()).Normalized() * length * 0.33f;
            var normal = aside.OnGround(0.3f + up);
            uint colour = Rgb.Mix(dark, bright, 0.15f + up * 0.6f + random.Range(0, 0.25f)), inner = Rgb.Mix(dark, colour, 0.5f);
            root -= way * length * 0.4f;
            builder.Leaf(new(root - across, normal, inner), new(root + way * length, normal, colour), new(root + across, normal, inner));
        }
    }

    /// <summary>Loose leaves in an ellipsoid, most of them near its skin.</summary>
    public static void LeafCloud(this MeshBuilder builder, Vector3 centre, Vector3 radii, int count, LeafColours colours, int seed)
    {
        var random = new RandomSource(seed);
        float size = 1.35f * MathF.Sqrt(MathF.Max(radii.X, radii.Z) * radii.Y / count);
        builder.Surface = Surfaces.Needles with { Sway = 0.9f };
        for (int leaf = 0; leaf < count; leaf++)
        {
            var outward = random.OnUnitSphere();
            var middle = centre + outward * radii * random.Range(0.45f, 1);
            var along = random.OnUnitSphere() * size;
            var across = Vector3.Cross(along, outward + random.OnUnitSphere() * 0.7f).Normalized() * size * 0.7f;
            var normal = outward + Vector3.UnitY * 0.6f;
            uint colour = Rgb.Mix(colours.Dark, colours.Bright, 0.35f + outward.Y * 0.3f + random.Range(0, 0.35f));
            builder.Leaf(
                new(middle + along, normal, colour),
                new(middle - along * 0.6f + across, normal, colour),
                new(middle - along * 0.6f - across, normal, colour));
        }
    }

    /// <summary>A young birch with its thin stem; it grows only where nothing drives.</summary>
    public static void Birch(this MeshBuilder builder, Vector3 foot, float height, int seed, int level)
    {
        var random = new RandomSource(seed);
        var colours = random.Chance(0.7f) ? LeafColours.Gold : LeafColours.Lime;
        var top = foot + (random.OnUnitCircle() * 0.14f).OnGround(0.9f) * height;
        builder.Surface = Surfaces.Needles with { Sway = 0 };
        builder.Stem(foot - Vector3.UnitY, top, height * 0.022f, 0xb5b09c);
        for (int bough = 0; bough < 6; bough++)
        {
            float up = 0.42f + bough * 0.11f, radius = height * (0.2f - bough * 0.015f);
            var aside = Quaternion.Yaw(seed + bough * 137.5f).Rotate(Vector3.UnitZ) * (height * 0.2f * (1.1f - up) + 0.2f);
            int leaves = level switch { 0 => 80, 1 => 28, _ => 8 };
            builder.LeafCloud(Vector3.Lerp(foot, top, up) + aside, new(radius, radius * 0.85f, radius), leaves, colours, seed + bough);
        }
    }

    /// <summary>A three-sided spike: the cheapest stem that is seen from all sides.</summary>
    public static void Stem(this MeshBuilder builder, Vector3 foot, Vector3 top, float radius, uint colour)
    {
        for (int side = 0; side < 3; side++)
        {
            Vector3 left = Quaternion.Yaw(side * 120).Rotate(Vector3.UnitZ), right = Quaternion.Yaw(side * 120 + 120).Rotate(Vector3.UnitZ);
            var tip = new LeafCorner(top, left + right, colour);
            builder.Leaf(new(foot + left * radius, left, colour), tip, new(foot + right * radius, right, colour));
        }
    }

    /// <summary>A rosette of arching fronds about a metre long; with no leaflets, each frond is one blade.</summary>
    public static void Fern(this MeshBuilder builder, int seed, int fronds, int leaflets, LeafColours colours)
    {
        var random = new RandomSource(seed);
        var normal = new Vector3(0, 1, 0.4f);
        builder.Surface = Surfaces.Grass with { Sway = 0.5f };
        for (int frond = 0; frond < fronds; frond++)
        {
            float rise = random.Range(0.45f, 0.95f), tone = random.Range(0.7f, 1);
            using var _ = builder.At(0, 0, 0, yaw: (frond + random.Range(0, 0.7f)) * 360 / fronds, scale: random.Range(0.8f, 1.2f));
            if (leaflets == 0)
            {
                builder.Leaf(Corner(0, 0), Corner(0.5f, -0.17f), Corner(0.5f, 0.17f));
                builder.Leaf(Corner(0.5f, -0.17f), Corner(1, 0), Corner(0.5f, 0.17f));
            }
            for (int leaflet = 0; leaflet < leaflets; leaflet++)
            {
                float from = 0.12f + 0.88f * leaflet / leaflets, to = from + 0.95f / leaflets;
                float width = 0.03f + 0.17f * MathF.Sin((from * 0.85f + 0.2f) * MathF.PI);
                builder.Leaf(Corner(from, 0), Corner(to, width), Corner(to, 0));
                builder.Leaf(Corner(from, 0), Corner(to, -width), Corner(to, 0));
            }

            LeafCorner Corner(float along, float aside) => new(
                new(aside, rise * along * (2.6f - 2 * along) - MathF.Abs(aside) * 0.25f, along * 1.1f),
                normal,
                Rgb.Mix(colours.Dark, colours.Bright, MathX.Clamp01(along * 1.2f) * tone));
        }
    }

    /// <summary>A few spikes of purple bells, a metre and a half high.</summary>
    public static void Foxgloves(this MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Grass;
        for (int stalk = 0; stalk < 4; stalk++)
        {
            var foot = random.InsideUnitCircle().OnGround() * 0.6f;
            var top = foot * 1.3f + Vector3.UnitY * random.Range(1.1f, 1.7f);
            builder.Stem(foot, top, 0.03f, 0x3f5a26);
            for (int bell = 0; bell < 7; bell++)
            {
                var hook = Vector3.Lerp(foot, top, 1 - bell * 0.065f);
                var mouth = hook + Quaternion.Yaw(bell * 137.5f).Rotate(new Vector3(0, -0.13f, 0.03f + bell * 0.012f));
                builder.Stem(mouth, hook, 0.03f + bell * 0.005f, Rgb.Mix(0x8c4484, 0xb878b0, random.Value()));
            }
        }
    }
}
