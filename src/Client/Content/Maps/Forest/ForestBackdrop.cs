/*
 * Fills the land outside the border with pines and bushes at fixed random places. Positions picks
 * the places once, when the class is first used, and a tree's index in that list is the seed for
 * its radius, height and crown. Trunks and Foliage share the pines between them: near ones get a
 * bark trunk from the first and a crown from the second, far ones get both from Foliage. Both must
 * therefore use the same list, the same indices and the same BarkDepth.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The woods beyond the border: rows of trunks that fade into the haze. They cast no shadow.</summary>
internal static class ForestBackdrop
{
    // Metres beyond the border: trunks have bark up to the first, and crowns are full up to the second.
    private const float BarkDepth = 19, FullDepth = 36, Depth = 110;

    private static readonly List<(Vector3 Foot, float Beyond)> Pines = Positions(count: 340, apart: 11, seed: 6);
    private static readonly List<(Vector3 Foot, float Beyond)> Bushes = Positions(count: 290, apart: 6.5f, seed: 7);

    private static ForestLand Land => ForestPlan.Land;

    /// <summary>The first row, for the bark's material.</summary>
    public static MeshData Trunks()
    {
        var builder = new MeshBuilder { Smallest = 0.125f };
        // Index comes before Where, so that a pine keeps the seed that Foliage gives it. Numbering
        // after the filter would put crowns on trunks of another height.
        foreach (var (seed, (foot, _)) in Pines.Index().Where(pine => pine.Item.Beyond < BarkDepth))
        {
            using (builder.At(foot))
                builder.Bole(RadiusOf(seed), HeightOf(seed), [-2, 2.5f, 14, HeightOf(seed)], flare: 0.4f, seed);
        }
        return builder.Mesh;
    }

    /// <summary>Crowns, bushes and the trunks further out.</summary>
    /// <param name="richness">How many times as many leaves it has as at its coarsest.</param>
    public static MeshData Foliage(int richness)
    {
        var builder = new MeshBuilder();
        foreach (var (seed, (foot, beyond)) in Pines.Index())
        {
            using var _ = builder.At(foot);
            // The opposite of the test in Trunks, so a pine has either a bark trunk or a plain
            // one.
            if (beyond >= BarkDepth)
                PlainTrunk(builder, seed);
            Crown(builder, isFull: beyond < FullDepth, seed, richness);
        }
        foreach (var (seed, (foot, beyond)) in Bushes.Index())
        {
            float radius = 2.4f + Noise.Hash(seed, 2) * 2 + beyond * 0.05f;
            var colours = Noise.Hash(seed, 3) switch { < 0.15f => LeafColours.Gold, < 0.5f => LeafColours.Lime, _ => LeafColours.Ivy };
            // Richness above 1 counts double: a near bush has 26 leaves at richness 1 and 26 * 3 *
            // 2 = 156 at richness 3.
            int leaves = (beyond < FullDepth ? 26 : 8) * richness * (richness > 1 ? 2 : 1);
            builder.LeafCloud(foot + Vector3.UnitY * radius * 0.4f, new(radius, radius * 0.8f, radius), leaves, colours, seed);
        }
        // Runs once the mesh is complete, since the pattern depends on world positions and covers
        // trunks and leaves alike.
        builder.Mesh.Change(Dappled);
        return builder.Mesh;
    }

    private static float RadiusOf(int seed) => 1 + Noise.Hash(seed, 1) * 1.1f;

    private static float HeightOf(int seed) => new OldPine(RadiusOf(seed)).Height;

    // Noise stands in for the shadows of trees that cast none.
    private static Vertex Dappled(Vertex vertex)
    {
        var at = vertex.Position;
        // Height opens the gaps slightly, by 0.06 at 20 metres, so the treetops catch more sun
        // than the ground.
        float gap = Noise.Value(at.X * 0.07f + at.Y * 0.09f, at.Z * 0.07f, seed: 81) + at.Y * 0.003f;
        float facing = MathX.SmoothStep(-0.1f, 0.6f, Vector3.Dot(vertex.Normal, ForestScenery.TowardsSun));
        // Edge holds the share of sun that reaches the vertex. Faces turned away from the sun get
        // 0, whatever the noise says.
        return vertex with { Edge = facing * MathX.SmoothStep(0.25f, 0.7f, gap) };
    }

    private static void PlainTrunk(MeshBuilder builder, int seed)
    {
        const int sides = 5;
        float radius = RadiusOf(seed), height = HeightOf(seed);
        // The trunk shares a mesh with the leaves, so its sway is set to 0 to keep it still.
        builder.Surface = Surfaces.Needles with { Sway = 0 };
        for (int side = 0; side < sides; side++)
        {
            builder.Leaf(Foot(side), Foot(side + 1), Top(side + 1));
            builder.Leaf(Foot(side), Top(side + 1), Top(side));
        }

        // The foot reaches two metres below ground, which hides its lower edge on a slope.
        LeafCorner Foot(int side) => new(Outward(side) * radius * 1.3f - Vector3.UnitY * 2, Outward(side), 0x382e28);

        LeafCorner Top(int side) => new(Outward(side) * radius * 0.25f + Vector3.UnitY * height, Outward(side), 0x684630);

        // The remainder brings side 5 back to side 0, which closes the trunk.
        static Vector3 Outward(int side) => Quaternion.Yaw(side % sides * 360f / sides).Rotate(Vector3.UnitZ);
    }

    private static void Crown(MeshBuilder builder, bool isFull, int seed, int richness)
    {
        const float goldenAngle = 137.5f;
        var random = new RandomSource(seed);
        int pads = isFull ? 10 : 6, sprays = (isFull ? 8 : 4) * richness;
        for (int pad = 0; pad < pads; pad++)
        {
            // Pads run from the bottom to the top as up goes from 0 to 1. The lowest sits at 0.45
            // of the height and 5.5 metres out, the highest at 0.97 and 0.5 metres, before the
            // random factor.
            float up = pad / (pads - 1f), aside = (5.5f - up * up * 5) * random.Range(0.6f, 1.1f);
            var middle = Quaternion.Yaw(seed + pad * goldenAngle).Rotate(new Vector3(0, HeightOf(seed) * (0.45f + 0.52f * up), aside));
            // Richness changes only the sprays in a pad, so the pads stay in place between levels
            // of detail. With at most 10 pads, seed * 31 + pad is never the same for two of them.
            builder.NeedlePad(middle, isFull ? 4.4f : 5.6f, sprays, seed * 31 + pad);
        }
    }

    /// <summary>Dense behind the border, thinner further out; the viaduct and the stream stay free.</summary>
    private static List<(Vector3 Foot, float Beyond)> Positions(int count, float apart, int seed)
    {
        var random = new RandomSource(seed);
        Spot[] piers = [.. ForestPlan.Map.Props.Where(placed => placed.Prop is ViaductBay).Select(placed => placed.At)];
        List<(Vector3 Foot, float Beyond)> positions = [];
        // Runs until it has found all the places, so count and apart must leave enough free ground
        // or it will not end.
        while (positions.Count < count)
        {
            // The power crowds trees towards the inside: a draw of 0.5 gives about 75 + 0.31 * 110
            // = 109 metres from the middle, not 130.
            var at = random.OnUnitCircle() * (75 + MathF.Pow(random.Value(), 1.7f) * Depth);
            float beyond = Land.Outside(at.X, at.Y);
            bool isFree = beyond > 7 && Land.StreamDistance(at.X, at.Y) > 5
                && piers.All(pier => Vector2.Distance(new(pier.X, pier.Z), at) > 9);
            if (isFree && positions.All(other => Vector2.Distance(other.Foot.XZ(), at) > apart))
                positions.Add((Land.On(at.X, at.Y), beyond));
        }
        return positions;
    }
}
