using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Spruces, one metre high; scale them as needed.</summary>
public static class Trees
{
    /// <summary>Whorls of drooping, folded branches, dark inside and bright at the tips.</summary>
    public static void Spruce(this MeshBuilder builder, int seed, int whorls, int branches)
    {
        const float topRadius = 0.022f;
        var random = new RandomSource(seed);
        float reach = random.Range(0.2f, 0.25f);
        uint dark = Rgb.Mix(0x16281d, 0x223018, random.Value()), bright = Rgb.Mix(0x4f7440, 0x7c8a3e, random.Value() * random.Value());
        builder.Surface = Surfaces.Needles;
        for (int whorl = 0; whorl < whorls; whorl++)
        {
            float up = whorl / (whorls - 1f), y = 0.12f + 0.82f * MathF.Pow(up, 0.92f);
            int count = Math.Max(5, (int)(branches * (1 - up * 0.4f)));
            for (int branch = 0; branch < count; branch++)
            {
                float length = (reach * MathF.Pow(1 - up, 0.72f) + topRadius) * random.Range(0.8f, 1.15f);
                float yaw = (branch + random.Range(0, 0.4f) + whorl * 0.5f) * 360 / count;
                using (builder.At(0, y + random.Range(-0.5f, 0.5f) / whorls, 0, yaw: yaw, scale: length))
                    Branch(droop: 0.5f - up * 0.25f, halfWidth: 3f / branches, Rgb.Mix(dark, bright, random.Range(0.4f, 0.65f)));
            }
        }

        for (int side = 0; side < 3; side++)
            builder.Leaf(TopCorner(side), new(Vector3.UnitY, Vector3.UnitY, bright), TopCorner(side + 1));

        void Branch(float droop, float halfWidth, uint middle)
        {
            var outward = new Vector3(0, 0.6f, 1).Normalized();
            LeafCorner root = new(new(0, 0.18f, 0), new(0, 1, 0.5f), dark), tip = new(new(0, -droop, 1), outward, bright);
            builder.Both(_ => builder.Leaf(root, new(new(halfWidth, -droop * 0.62f, 0.55f), outward + Vector3.UnitX * 0.8f, middle), tip));
        }

        LeafCorner TopCorner(int side)
        {
            var outward = Quaternion.Yaw(side * 120).Rotate(Vector3.UnitZ);
            return new LeafCorner(outward * topRadius + Vector3.UnitY * 0.9f, outward + Vector3.UnitY * 0.5f, dark);
        }
    }

    /// <summary>The part of a spruce's trunk that shows below its branches; solid geometry, in metres.</summary>
    public static void Trunk(this MeshBuilder builder, float treeHeight) =>
        builder.Lathe([new(treeHeight * 0.028f, -0.6f), new(treeHeight * 0.016f, treeHeight * 0.35f)], 0, 5);

    /// <summary>A cut-out of six triangles for far hills, folded down the middle; it faces -z.</summary>
    public static void FarSpruce(this MeshBuilder builder, float tone, float halfWidth)
    {
        builder.Surface = Surfaces.Needles with { Sway = 0.02f };
        uint dark = Rgb.Scale(0x1c2e1c, tone), bright = Rgb.Scale(0x46622f, tone);
        var front = new Vector3(0, 0.6f, -1);
        for (int tier = 0; tier < 3; tier++)
        {
            float low = 0.05f + tier * 0.26f, radius = halfWidth * (1 - tier * 0.27f);
            LeafCorner top = new(new(0, 0.46f + tier * 0.27f, 0), front, dark), fold = new(new(0, low + 0.03f, -radius / 2), front, dark);
            builder.Both(_ => builder.Leaf(fold, top, new(new(radius, low, 0), new(1, 0.5f, -0.5f), bright)));
        }
    }
}
