namespace Brakmoor.Client.Content;

/// <summary>A place on a land, and the degrees by which what stands there is turned.</summary>
public readonly record struct Spot(float X, float Z, float Turn = 0)
{
    /// <summary>Makes each thing differ from its neighbours, and alike at every level of detail.</summary>
    public int Seed => (int)(X * 7 + Z);
}

/// <summary>Where everything stands in the timber yard: what is seen and what is driven into both follow this.</summary>
public static class LumberMillPlan
{
    public const float BoardsWidth = 1.7f, BoardsLength = 4.6f, BarrierLength = 2.8f, PoleHeight = 8.5f;

    public static readonly Land Land = new(
        roads:
        [
            [new(-9, -90), new(-6, -52), new(-3, -34), new(1, -18), new(5, 6), new(13, 22), new(30, 38), new(60, 70)],
            [new(-3, -30), new(-16, -20), new(-38, -19), new(-90, -30)],
            [new(3, -4), new(22, -10), new(44, -6), new(90, -16)],
        ],
        yards: [new(2, -3, 13), new(-17, 10, 20), new(26, 20, 15), new(-18, -18, 9)],
        flats: [new(2, -3, 10), new(0, -22, 12), new(-19, 17, 18), new(29, 24, 12), new(21, 5, 4)]);

    /// <summary>The level middle of the yard, left free for a control point.</summary>
    public static readonly Clearing Centre = new(2, -3, ControlRing.Radius + 1);

    public static readonly (Spot At, Shed Shed)[] Sheds =
    [
        (new(-20, 18, 14), new Shed(Width: 13, Length: 25, Eaves: 5, Ridge: 8.4f, WallColour: 0x907050, RoofColour: 0x8d5a40, Seed: 3)),
        (new(29, 24, -38), new Shed(Width: 10, Length: 17, Eaves: 4.4f, Ridge: 7, WallColour: 0x7d8d86, RoofColour: 0x76898c, Seed: 9)),
    ];

    public static readonly (Spot At, WaterTower Tower) WaterTower = (new(21, 6, 20), new WaterTower(Height: 15));
    public static readonly (Spot At, float Width, float Height) Gantry = (new(6, 36, 70), 12, 8);
    public static readonly (Vector3 Low, Vector3 High) Conveyor = (Land.On(-33.5f, -9, 0.7f), Land.On(-23.5f, 5.5f, 5.1f));
    public static readonly Spot Sawdust = new(-9.5f, 19);

    public static readonly (Spot At, int Wide, int High, float Length)[] LogPiles =
    [
        (new(-13, -13, 62), 7, 4, 6), (new(-21.5f, -8, 70), 6, 3, 6), (new(-30, -26, 20), 7, 4, 7),
        (new(14.5f, -21, -28), 6, 4, 6), (new(17, -13.5f, -32), 5, 2, 6), (new(7, 25, 10), 6, 3, 6),
        (new(-40, 4, 5), 8, 4, 8), (new(38, 6, 80), 7, 3, 7), (new(-7, 41, 84), 7, 4, 7),
    ];

    public static readonly (Spot At, int Layers)[] Boards =
    [
        (new(-9, 7, 20), 9), (new(-7, 10, 24), 6), (new(-10.5f, 3.5f, 16), 4), (new(17, 17, -30), 8),
        (new(19.5f, 14.5f, -34), 5), (new(12, 1, 80), 4), (new(-24, 33, 60), 7),
    ];

    public static readonly Spot[] Barriers =
        [new(-5.5f, -12.6f, 18), new(-2.2f, -13.2f, 4), new(10.8f, 3.2f, 74), new(11.2f, -0.2f, 86), new(-7.6f, 2.8f, -68)];

    public static readonly Spot[] Barrels =
    [
        new(-11.5f, -8.2f), new(-10.84f, -8.2f), new(-10.18f, -8.2f), new(-11.5f, -7.56f), new(-10.84f, -7.56f),
        new(25.14f, 9.4f), new(24.5f, 9.4f), new(25.14f, 10.06f), new(24.5f, 10.06f),
        new(10.06f, -14.8f), new(9.4f, -14.8f), new(10.06f, -14.15f), new(9.4f, -14.15f),
    ];

    public static readonly (Spot At, float Size)[] Crates =
    [
        (new(-6.4f, 13.4f, 10), 1.3f), (new(-5, 13.9f, 34), 1), (new(15.2f, 9.6f, 22), 1.3f), (new(16.4f, 10.6f, 50), 1.1f),
        (new(-12.6f, -20.2f, 30), 1.2f),
    ];

    public static readonly (Spot At, int Count)[] TyreStacks = [(new(8.6f, -11.6f), 4), (new(9.6f, -12.3f), 3), (new(-8.4f, -9.6f), 3)];

    /// <summary>In their order along the line.</summary>
    public static readonly Spot[] Poles =
        [new(-16.5f, -62, 20), new(-13.5f, -38, 20), new(8.5f, -17, 20), new(16, 11, 20), new(32, 46, 20), new(52, 66, 20)];

    public static readonly (Spot At, float Size)[] Boulders =
    [
        (new(9, -30, 90), 1.7f), (new(10.6f, -28.4f, 170), 0.9f), (new(-13.5f, -32, 45), 2.1f), (new(-15.8f, -33.6f, 290), 1.2f),
        (new(31, -18, 110), 2.4f), (new(28.5f, -20, 345), 1.3f), (new(-44, -8, 320), 2.6f), (new(44, 14, 40), 2.2f),
        (new(-34, 36, 100), 2.3f), (new(20, 44, 280), 2), (new(16, -44, 80), 2.8f), (new(-27, -48, 90), 2.5f),
    ];

    /// <summary>Few at the yard's edge, dense towards the hills.</summary>
    public static IReadOnlyList<(Spot At, float Height)> Trees => field ??= PlantTrees();

    private static List<(Spot At, float Height)> PlantTrees()
    {
        const float apart = 3.4f;
        var random = new RandomSource(5);
        List<(Spot At, float Height)> trees = [];
        while (trees.Count < 480)
        {
            float radius = 22 + MathF.Pow(random.Value(), 0.8f) * 76;
            var place = random.OnUnitCircle() * radius;
            if (random.Chance(MathX.SmoothStep(36, 60, radius) * 0.95f + 0.03f) && IsFree(place.X, place.Y))
                trees.Add((new Spot(place.X, place.Y, random.Range(0, 360f)), random.Range(7, 15f)));
        }
        return trees;

        bool IsFree(float x, float z) =>
            !IsKeptClear(x, z) && Land.RoadDistance(x, z) >= 5 && trees.All(tree => float.Hypot(tree.At.X - x, tree.At.Z - z) >= apart);

        // The yard and the approach from the south.
        static bool IsKeptClear(float x, float z) => x is > -36 and < 40 && z is > -28 and < 44 || x is > -17 and < 17 && z < 0;
    }
}
