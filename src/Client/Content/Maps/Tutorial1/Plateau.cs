using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The first battle's land: a moor with a sand pit cut into it. Moor and floor are two surfaces, parted by the rim.</summary>
public static class Plateau
{
    /// <summary>How far the painted and the drivable square reach from the origin.</summary>
    public const float Half = 136;

    /// <summary>Heights above the pit's floor.</summary>
    public const float MoorHeight = 12, TipHeight = 4, WaterHeight = -0.45f;

    /// <summary>The tip is a bank of spoil that runs east along this z, from the rim down to its stone head.</summary>
    public const float TipZ = 40;

    private const float TipStart = 1, TipEnd = 25, TipHalfWidth = 4.2f, SandSlope = 0.7f;

    /// <summary>Clockwise, so the pit lies to its right.</summary>
    public static readonly GroundLine Rim = new GroundLine(
        new(-10, -58), new(8, -50), new(21, -38), new(26, -24), new(17, -14), new(6, -5), new(2, 9), new(3, 24), new(1, 34), new(1, 47),
        new(7, 58), new(9, 70), new(24, 82), new(38, 84), new(50, 95), new(72, 96), new(84, 85), new(102, 78), new(112, 58),
        new(107, 42), new(113, 24), new(108, 0), new(98, -18), new(82, -30), new(64, -29), new(53, -37), new(43, -53), new(22, -68),
        new(-7, -75), new(-10, -58)).Rounded();

    public static readonly GroundLine MoorRoad = new GroundLine(
        new(-64, -170), new(-71, -132), new(-70, -104), new(-62, -74), new(-56, -54), new(-49.5f, -38), new(-36.5f, -10), new(-29, 5),
        new(-15, 12), new(-4, 19), new(-9, 31), new(-6, 40), new(4, 40), new(24, 40)).Rounded();

    public static readonly GroundLine HaulRoad = new GroundLine(
        new(-70, -106), new(-65, -88), new(-52, -74), new(-32, -68), new(-8, -66), new(14, -59), new(32, -44), new(41, -22), new(50, 0),
        new(57, 24), new(60, 44), new(50, 62), new(40, 66)).Rounded();

    public static readonly Clearing[] Ponds = [new(91, 34, 15), new(22, 15, 11)];

    private static readonly GroundLine[] Roads =
    [
        MoorRoad, HaulRoad,
        new GroundLine(new(43, -18), new(58, -4), new(76, -2), new(80, 14), new(70, 30), new(60, 44)).Rounded(),
        new GroundLine(new(41, -22), new(42, 4), new(54, 22), new(74, 24), new(76, 40), new(66, 66), new(56, 74)).Rounded(),
        new GroundLine(new(50, 0), new(44, 22), new(46, 48), new(58, 52), new(80, 46), new(92, 60)).Rounded(),
    ];

    private static readonly Rise[] Heaps =
        [new(new(73, -16, 10), 7), new(new(62, -20, 6), 4), new(new(30, 70, 9), 6), new(new(97, 66, 8), 5), new(new(22, 62, 5), 3.4f)];

    private static readonly Rise[] Knolls = [new(new(-50, 48, 36), 5.5f), new(new(-10, 66, 26), 3.5f), new(new(-22, -104, 34), 2.5f)];
    private static readonly Clearing[] HeatherBanks = [new(-72, -102, 34), new(-14, 24, 14), new(-12, 50, 22)];
    private static readonly Vector2 CuttingTop = new(-8, -66);

    // Not static fields: their workers would wait for ever for this class's initializer.
    private static CoarseField RimField => field ??= new(Half, 200, (x, z) => Rim.DistanceTo(x, z) * (Rim.Contains(x, z) ? -1 : 1));
    private static CoarseField RoadField => field ??= new(Half, 400, NearestRoad);

    /// <summary>To the rim; less than 0 in the pit.</summary>
    public static float RimDistance(float x, float z) => RimField[x, z];

    /// <summary>To the middle of the nearest road.</summary>
    public static float RoadDistance(float x, float z) => RoadField[x, z];

    public static float Height(float x, float z) => RimDistance(x, z) < 0 ? Floor(x, z) : Moor(x, z);

    public static Vector3 On(float x, float z, float above = 0) => new(x, Height(x, z) + above, z);

    /// <summary>The moor as it was before the pit was dug. It rises to the north-east and falls into a valley in the west.</summary>
    public static float Moor(float x, float z)
    {
        float rough = MathX.SmoothStep(2, 14, RoadDistance(x, z)), away = MathX.SmoothStep(125, 330, new Vector2(x, z).Length());
        float height = MoorHeight + (Noise.Cloud(x * 0.05f + 40, z * 0.05f + 40, octaves: 3, seed: 2) - 0.5f) * (0.7f + 2.2f * rough);
        height += 10 * MathX.SmoothStep(28, 120, x * 0.7f + z * 0.55f) - 42 * MathX.SmoothStep(88, 260, -x + z * 0.15f);
        foreach (var (foot, top) in Knolls)
            height += top * (1 - MathX.SmoothStep(0, foot.Radius, foot.DistanceTo(x, z)));
        return height + away * (Noise.Cloud(x * 0.008f + 20, z * 0.008f + 20, octaves: 4, seed: 7) - 0.42f) * 80;
    }

    /// <summary>The pit's floor with scree, heaps, ponds, the tip and the cutting. It goes on under the moor.</summary>
    public static float Floor(float x, float z)
    {
        float wild = MathX.SmoothStep(3, 9, RoadDistance(x, z)), lumps = Noise.Cloud(x * 0.3f + 50, z * 0.3f + 50, octaves: 2, seed: 5);
        float scree = (RimDistance(x, z) + 2.5f + 11 * Noise.Value(x * 0.09f + 30, z * 0.09f + 30, seed: 3)) * 0.55f;
        float moor = Moor(x, z), ramp = moor * (1 - Eased(Vector2.Distance(new(x, z), CuttingTop), 8, 66));
        float height = ramp + wild * (MathF.Max(0, scree) + (lumps - 0.5f) * 0.5f);
        foreach (var pond in Ponds)
            height -= 1.3f * (1 - MathX.SmoothStep(pond.Radius * 0.45f, pond.Radius * 1.1f, pond.DistanceTo(x, z) + (lumps - 0.5f) * 6));
        foreach (var (foot, top) in Heaps)
        {
            if (foot.DistanceTo(x, z) < foot.Radius)
                height = MathF.Max(height, top * (1 - foot.DistanceTo(x, z) / foot.Radius) + (lumps - 0.5f) * 0.5f);
        }

        float beside = MathF.Max(0, new Vector2(MathF.Max(0, x - TipEnd + 3), z - TipZ).Length() - TipHalfWidth);
        float tip = float.Lerp(moor, TipHeight, Eased(x, TipStart, TipEnd)) - beside * (SandSlope + (lumps - 0.5f) * 0.16f);
        return MathF.Min(moor, tip > 0 ? MathF.Max(height, tip) : height);
    }

    /// <summary>High where heather grows, low where bracken does; grass lies between, and along the roads.</summary>
    public static float Heath(float x, float z)
    {
        float heath = (Noise.Cloud(x * 0.06f + 33, z * 0.06f + 30, octaves: 3, seed: 41) - 0.5f) * 2.2f + 0.63f;
        foreach (var bank in HeatherBanks)
            heath += 0.4f * (1 - MathX.SmoothStep(0, bank.Radius, bank.DistanceTo(x, z)));
        return float.Lerp(0.45f, heath, MathX.SmoothStep(2.6f, 5.5f, RoadDistance(x, z)));
    }

    // Half straight and half smooth, so that a ramp is nowhere much steeper than on average.
    private static float Eased(float value, float from, float to) =>
        (MathX.InverseLerp(from, to, value) + MathX.SmoothStep(from, to, value)) / 2;

    private static float NearestRoad(float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (var road in Roads)
            nearest = MathF.Min(nearest, road.DistanceTo(x, z));
        return nearest;
    }
}
