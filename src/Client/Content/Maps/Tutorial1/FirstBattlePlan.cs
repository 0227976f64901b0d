namespace Brakmoor.Client.Content;

/// <summary>
/// What stands in the first battle's scene. The player learns to drive in a walled field on the moor, looks down from the rim, and
/// fires from the tip. The pit's only way out is the cutting. Where the story happens is in <see cref="FirstBattleMarks"/>.
/// </summary>
public static class FirstBattlePlan
{
    private const uint Petrol = 0x2f7f86, RustyTin = 0x8d5a40;

    /// <summary>The field's borders. They leave two gaps: the gateway in the south, and the top of the tip.</summary>
    public static readonly GroundLine[] Walls =
    [
        new GroundLine(new(-61.5f, -52), new(-74, -44), new(-68, -16), new(-54, 10), new(-38, 34), new(-24, 50), new(-15, 56)).Rounded(),
        new GroundLine(new(-50.5f, -56), new(-36, -54), new(-20, -36), new(-9, -16), new(1.5f, -6)).Rounded(),
    ];

    public static readonly GroundLine[] Fences =
    [
        new(new(1.5f, -6), new(1.6f, 2), new(0.6f, 10), new(1.2f, 24), new(-0.3f, 35.6f)),
        new(new(-0.3f, 44.4f), new(0.4f, 50), new(-2, 57)),
    ];

    /// <summary>Where the player learns to drive: what the walls and fences enclose, with the gaps between them closed.</summary>
    public static readonly GroundLine Field = new(
    [
        .. Walls[0].Points, .. Fences[1].Points.Reverse(), .. Fences[0].Points.Reverse(), .. Walls[1].Points.Reverse(), Walls[0].Points[0],
    ]);

    /// <summary>The narrow-gauge lines: down the tip, and across the floor.</summary>
    public static readonly GroundLine[] Railways =
    [
        new(new(1, Plateau.TipZ), new(25, Plateau.TipZ)),
        new GroundLine(new(38, 50), new(41, 62), new(50, 76), new(66, 80), new(84, 74)).Rounded(),
    ];

    /// <summary>Without the barrel and the walls that are switched, which belong to the tutorial.</summary>
    public static MapPlan Map => field ??= new MapPlan
    {
        Land = new PlateauLand(),
        Props = [.. Borders(), .. Moor(), .. Pit(), .. Horizon()],
        Bases = [FirstBattleMarks.AllySpawns, FirstBattleMarks.EnemySpawns],
        Overview = (new(-79, 15, -90), new(-68, 19, -108)),
    };

    private static IEnumerable<Placed> Borders() =>
    [
        .. Walls.SelectMany(wall => wall.Pieces(6)).Select(piece => new Placed(piece.At, Wall(piece.At, piece.Length))),
        .. Fences.SelectMany(fence => fence.Pieces(3.4f)).Select(piece => new Placed(piece.At, new WireFence(piece.Length))),
        new(new(-61.5f, -52, 20), new Menhir(3.4f)),
        new(new(-50.5f, -56, 20), new Menhir(3.8f)),
        new(new(-0.3f, 35.2f, 90), new Menhir(2.2f)),
        new(new(-0.3f, 44.8f, 90), new Menhir(2.2f)),
        new(new(-1, 32, 215), new WarningSign("DEEP PIT")),
    ];

    private static DrystoneWall Wall(Spot at, float length)
    {
        var half = Quaternion.Yaw(at.Turn).Rotate(Vector3.UnitX * length / 2);
        return new DrystoneWall(length, Plateau.Height(at.X + half.X, at.Z + half.Z) - Plateau.Height(at.X - half.X, at.Z - half.Z));
    }

    private static IEnumerable<Placed> Moor() =>
    [
        new(new(-8, 58, 10), new GraniteStack(Radius: 9, Height: 12)),
        new(new(-47, 42, 150), new EngineHouse()),
        new(new(-44, -92, 30), new GraniteStack(5, 4.5f)),
        new(new(-92, -70, 70), new GraniteStack(6, 6)),
        new(new(40, 124, 0), new GraniteStack(8, 7)),
        new(new(-50, -14, 30), new Menhir(4.6f)),
        new(new(-44, 2, 50), new Menhir(3.6f)),
        new(new(-35, 16, 10), new Menhir(5.2f)),
        new(new(-80, -112, 70), new Menhir(4.5f)),
        new(new(-60, -116, 40), new Menhir(5.5f)),
        new(new(-59, -104, 80), new Menhir(3.6f)),
        new(new(-23, -32, -20), new ThornTree()),
        new(new(-63, 4, -10), new ThornTree()),
        new(new(-54, -126, -30), new ThornTree()),
        new(new(20, 86, -20), new ThornTree()),
        .. ((Spot[])[new(-58, 15, 80), new(-55, 20, 130), new(-61, 21, 40), new(-36, 44, 200), new(-33, 47, 120), new(-14, -36, 300)])
            .Select(at => new Placed(at, new Sheep())),
    ];

    private static IEnumerable<Placed> Pit() =>
    [
        new(new(30.5f, Plateau.TipZ, 90, Plateau.TipHeight - Plateau.Height(30.5f, Plateau.TipZ)), new TipHead(Plateau.TipHeight)),
        new(new(77, 63, 318), new BucketWheel(Petrol)),
        new(new(89, 8, -80), new Hoppers()),
        new(new(90, -6, 240), new Stacker(Reach: 19, Height: 10)),
        new(new(29, -6, 20), new Shed(5.5f, 10, 3.2f, 4.8f, WallColour: 0x6f8f8c, RoofColour: RustyTin) { IsShut = true }),
        new(new(35.5f, -3, 20), new TyreStacks()),
        new(FirstBattleMarks.Camp, new TyreStacks()),
        new(new(40, 74, 105), new Dumper(0x646a5a)),
        new(new(83.5f, 18, 10), new CrateStack()),
        new(new(64, -9, 20), new Barriers(2)),
        new(new(52, -16, 70), new TyreStacks()),
        new(new(39.4f, 55.6f, 14), new Tipper(0x8b4a2b)),
        new(new(40.2f, 58.8f, 14), new Tipper(0x5a6e6c)),
        new(new(41.6f, 62, 24), new Tipper(0x9a5a30)),
        new(new(57, 77.8f, 76), new Tipper(0x8b4a2b)),
        new(new(60.2f, 78.5f, 76), new Tipper(0x9a5a30)),
    ];

    private static IEnumerable<Placed> Horizon() =>
    [
        new(new(20, 270, 160), new Turbine(38, Blades: 3)),
        new(new(75, 300, 200), new Turbine(38, 2)),
        new(new(120, 262, 180), new Turbine(38, 3)),
        new(new(285, 90, 230), new Turbine(38, 3)),
        new(new(300, 20, 250), new Turbine(38, 1)),
        new(new(70, -290, 0), new Turbine(38, 3)),
        new(new(125, -270, -20), new Turbine(38, 2)),
    ];
}
