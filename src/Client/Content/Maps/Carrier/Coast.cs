/*
 * Describes land as overlapping round pieces, each with a noisy shoreline, and derives from them
 * the ground's height, the distance from the shore, the sea's mesh and its texture. HeightAt and
 * Inland work out the same shoreline separately, so a change to one belongs in the other, or foam
 * and columns would leave the cliffs. Sea and SeaPaint likewise share one mapping between position
 * and texture. All of it is a pure function of position, so callers may ask in any order.
 */
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The sea, and the shape of the coast that the ship has run into: cliffs ahead, stacks and far islands elsewhere.</summary>
internal static class Coast
{
    private const float PaintedSea = 520, Horizon = 1100;

    /// <summary>Round pieces of land, and how high their cliffs stand above the water.</summary>
    private static readonly Rise[] Lands =
    [
        new(new(-22, 205, 44), 44), new(new(50, 255, 80), 60), new(new(150, 255, 66), 46), new(new(250, 180, 66), 38),
        new(new(350, 40, 70), 30), new(new(170, 400, 190), 66), new(new(470, 230, 190), 44), new(new(-90, 330, 70), 50),
        new(new(34, 152, 15), 36), new(new(-36, 140, 13), 29), new(new(-104, 178, 15), 48), new(new(-150, 232, 12), 34),
        new(new(118, 40, 15), 30), new(new(104, -48, 13), 34), new(new(128, -78, 9), 20), new(new(78, -188, 19), 50),
        new(new(112, -222, 12), 30), new(new(-140, 44, 14), 27), new(new(-160, 16, 9), 12), new(new(-96, -128, 10), 12),
        new(new(-520, 400, 110), 30), new(new(-400, 470, 80), 38), new(new(260, -560, 130), 30), new(new(400, -500, 90), 36),
        new(new(-330, -600, 90), 28), new(new(580, -240, 120), 34),
    ];

    public static float HeightAt(float x, float z)
    {
        // The sea bed lies 4 below the water, and is what remains where no land reaches.
        float ragged = Ragged(x, z), height = -4;
        foreach (var (foot, top) in Lands)
        {
            // Small pieces take less of the ragged shift, or it could swallow them: a radius of 12
            // takes 0.3 of it, and one of 64 or more the full 1.6.
            float inland = foot.Radius - foot.DistanceTo(x, z) + ragged * MathF.Min(foot.Radius / 40, 1.6f);
            // A fifth of the rise is a gentle foot and the rest a steep face. The face ends at 20
            // inland or at 0.7 of the radius, so that a stack of radius 12 is at full height by
            // 8.4.
            float cliff = MathX.SmoothStep(-9, 4, inland) * 0.2f + MathX.SmoothStep(1, MathF.Min(20, foot.Radius * 0.7f), inland) * 0.8f;
            float hills = MathX.SmoothStep(25, 150, inland) * (110 * Noise.Cloud(x * 0.009f, z * 0.009f, octaves: 4, seed: 8) - 22);
            // With cliff at 0 this gives the sea bed's -4, and with 1 it gives top. The maximum
            // merges overlapping lands without adding them up.
            height = MathF.Max(height, cliff * (top + 4) - 4 + hills);
        }
        return Ship.Waterline + height;
    }

    public static MeshData Sea()
    {
        var builder = new MeshBuilder { Surface = new Surface(0x0e3650, Wear: 1) };
        // The lines at 0.8 of PaintedSea confine the change of Edge to the ring from 416 to 520;
        // without them it would start at 140.
        float[] lines = [-Horizon, -PaintedSea, -PaintedSea * 0.8f, -140, 0, 140, PaintedSea * 0.8f, PaintedSea, Horizon];
        foreach (var (aft, fore) in lines.Zip(lines.Skip(1)))
        {
            foreach (var (port, starboard) in lines.Zip(lines.Skip(1)))
                builder.Face(Vector3.UnitY, new Area(port, starboard, aft, fore).Corners(Ship.Waterline));
        }

        // Uv runs from 0 at -520 to 1 at 520, the inverse of the mapping in SeaPaint.
        builder.Mesh.Change(vertex => vertex with
        {
            Uv = new Vector2(vertex.Position.X, vertex.Position.Z) / (PaintedSea * 2) + new Vector2(0.5f),
            Edge = MathF.Max(MathF.Abs(vertex.Position.X), MathF.Abs(vertex.Position.Z)) >= PaintedSea ? 1 : 0,
        });
        return builder.Mesh;
    }

    public static Texture SeaPaint()
    {
        // Distance from the hull counts 2.2 times, so its foam is narrower: the band that ends at
        // 18 is 23 wide off the shore, but only about 8 beside the ship.
        var offshore = new CoarseField(PaintedSea, 512, (x, z) => MathF.Min(-Inland(x, z) - 5, FromHull(x, z) * 2.2f));
        return Texture.Paint(1536, (u, v) =>
        {
            float x = (u * 2 - 1) * PaintedSea, z = (v * 2 - 1) * PaintedSea, away = offshore[x, z];
            float broad = Noise.Cloud(x * 0.012f, z * 0.012f, octaves: 3, seed: 1);
            // The two axes are at right angles but scaled differently, which draws the waves out
            // to 2.7 times their width.
            float waves = Noise.Cloud((x + z * 0.5f) * 0.16f, (z - x * 0.5f) * 0.06f, octaves: 3, seed: 2);
            var colour = Vector3.Lerp(Rgb.ToVector(0x0a2a42), Rgb.ToVector(0x12425a), MathX.SmoothStep(0.35f, 0.65f, broad));
            colour = Vector3.Lerp(colour, Rgb.ToVector(0x1a4e56), MathX.SmoothStep(45, 0, away + (broad - 0.5f) * 70) * 0.85f);
            float foam = MathX.SmoothStep(0.78f, 0.95f, waves + MathX.SmoothStep(18, -2, away) * 0.52f);
            return new Vector4(Vector3.Lerp(colour * (0.7f + waves * 0.6f), Rgb.ToVector(0x9fb0b2), foam), 0);
        });
    }

    private static float Ragged(float x, float z) => (Noise.Cloud(x * 0.028f, z * 0.028f, octaves: 3, seed: 6) - 0.5f) * 44;

    /// <summary>Returns the distance from the shore; negative at sea.</summary>
    public static float Inland(float x, float z)
    {
        float ragged = Ragged(x, z), max = float.MinValue;
        foreach (var (foot, _) in Lands)
            max = MathF.Max(max, foot.Radius - foot.DistanceTo(x, z) + ragged * MathF.Min(foot.Radius / 40, 1.6f));
        return max;
    }

    public static float FromHull(float x, float z)
    {
        // The half width shrinks from 28 at 88 to 2.8 at 148. It is taken at the point's own z, so
        // the distance is an estimate beside the tapering ends.
        float half = Ship.HalfBeam * (1 - MathX.InverseLerp(88, 148, MathF.Abs(z)) * 0.9f);
        return new Area(-half, half, -116, 136).DistanceTo(x, z);
    }
}
