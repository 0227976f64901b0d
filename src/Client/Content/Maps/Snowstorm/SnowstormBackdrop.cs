using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The scenery beyond the border: more tanks, the trunk line, pylons, rocks and spruces.</summary>
internal static class SnowstormBackdrop
{
    private static readonly Clearing[] HalfTanks = [new(-84, -30, 9), new(-88, -54, 8), new(16, -92, 10), new(88, -8, 7)];
    private static readonly Vector2[] HalfPylons = [new(-56, -76), new(-4, -84), new(52, -76), new(82, -36)];

    public static MeshData Works()
    {
        var builder = new MeshBuilder { Smallest = 0.125f };
        builder.Twice(half =>
        {
            float side = 1 - half * 2;
            foreach (var (x, z, radius) in HalfTanks)
            {
                using (builder.At(x, SnowLand.Hills(x * side, z * side) - 2.5f, z))
                    FarTank(builder, radius);
            }
            foreach (var pylon in HalfPylons)
            {
                using (builder.At(pylon.X, SnowLand.Hills(pylon.X * side, pylon.Y * side) - 1, pylon.Y, yaw: -pylon.X * 0.6f))
                    Pylon(builder);
            }

            builder.Surface = StationKit.Paint.Tint(half == 0 ? 0xd89a22u : 0xb2452au);
            builder.Bar(1, 8,
                [new(-66, 2.9f, -9.7f),
                    .. Enumerable.Range(0, 9).Select(i => -70f - i * 9).Select(x =>
                        new Vector3(x, SnowLand.Hills(x * side, -9.7f * side) + 1.6f, -9.7f))]);
        });

        var random = new RandomSource(5);
        foreach (var at in Positions(random, 900, SnowGround.LensReach + 2, 45).Where(at => Woods(at) < 0.47f))
        {
            builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x3c434c, 0x5c626a, random.Value()));
            using (builder.At(at, pitch: random.Range(-25, 25f), yaw: random.Range(0, 360f)))
                builder.Lump(random.Range(1.5f, 3) + SnowLand.Border.Outside(at.X, at.Z) * 0.12f, (int)(at.X * 9), corners: 6);
        }
        return builder.Mesh;
    }

    public static MeshData Spruces()
    {
        var builder = new MeshBuilder();
        var random = new RandomSource(9);
        foreach (var at in Positions(random, 9000, 6, 60).Where(at => Woods(at) > 0.47f))
        {
            bool isNear = SnowLand.Border.Outside(at.X, at.Z) < 17;
            using var _ = builder.At(at - Vector3.UnitY * 0.8f, yaw: MathF.Atan2(at.X, at.Z) * MathX.Rad2Deg, scale: random.Range(7, 14f));
            if (isNear)
                builder.Spruce((int)(at.X * 13), whorls: 7, branches: 7);
            else
                builder.FarSpruce(random.Range(0.7f, 1), halfWidth: 0.24f);
        }

        // The less sky a vertex sees, the less snow lies on it: dark needles show between white branches.
        builder.Mesh.Change(vertex =>
            vertex with { Light = 0.12f + 0.6f * MathX.SmoothStep(0.16f, 0.45f, Rgb.ToVector(vertex.Surface.Colour).Y), Edge = 1 });
        return builder.Mesh;
    }

    private static float Woods(Vector3 at) => Noise.Cloud(at.X * 0.035f, at.Z * 0.035f, octaves: 2, seed: 23);

    private static List<Vector3> Positions(RandomSource random, int tries, float nearest, float furthest)
    {
        List<Vector3> positions = [];
        for (int i = 0; i < tries; i++)
        {
            float x = random.Range(-135, 135f), z = random.Range(-135, 135f), beyond = SnowLand.Border.Outside(x, z);
            bool isFree = HalfTanks.All(tank => MathF.Min(tank.DistanceTo(x, z), tank.DistanceTo(-x, -z)) > tank.Radius + 3);
            if (isFree && beyond > nearest && beyond < furthest)
                positions.Add(new(x, SnowLand.Hills(x, z), z));
        }
        return positions;
    }

    private static void FarTank(MeshBuilder builder, float radius)
    {
        builder.Surface = StationKit.Paint.Tint(0x6f7c86);
        builder.Lathe([new(radius, -3), new(radius, 9)], 0, 27);
        builder.Surface = StationKit.Paint.Tint(0xa8402a);
        builder.Lathe([new(radius, 9), new(radius, 10.5f)], 0, 27);
        builder.Surface = StationKit.Paint.Tint(0x6f7c86);
        builder.Lathe([new(radius, 10.5f), new(radius, 12)], 0, 27);
        builder.Surface = Frost.Snow;
        builder.Lathe([new(radius + 0.2f, 12), new(radius, 12.6f), new(0, 14.5f)], 0, 27);
        builder.WarningLight(new(0, 14.8f, 0));
    }

    private static void Pylon(MeshBuilder builder)
    {
        const float height = 20;
        builder.Surface = StationKit.Frame;
        for (int leg = 0; leg < 4; leg++)
        {
            builder.Bar(0.15f, 3, [Joint(leg, 0), Joint(leg, 6)]);
            builder.Bar(0.09f, 3, [.. Enumerable.Range(0, 7).Select(storey => Joint(leg + storey % 2, storey))]);
        }
        foreach (float y in (float[])[height - 5.5f, height - 2.5f])
            builder.Bar(0.11f, 3, [new(0, y + 1.1f, 0), new(0, y, -4), new(0, y, 4), new(0, y + 1.1f, 0)]);
        builder.WarningLight(new(0, height + 0.3f, 0));

        static Vector3 Joint(int leg, int storey) =>
            Quaternion.Yaw(45 + leg * 90).Rotate(new Vector3(0, height * storey / 6, 2.6f - storey * 0.39f));
    }
}
