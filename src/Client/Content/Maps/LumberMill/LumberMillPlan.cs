namespace Brakmoor.Client.Content;

/// <summary>
/// The timber yard. Only the southern team's half is laid out; the northern one is the same, turned around the middle and in
/// other colours. From a base, the broad road leads to B in the middle, the loading deck to the near point under its crane, the
/// alleys of the board yard and the hall to the far one, and a track over the hill behind the crags into its back.
/// Two solids either touch or leave six metres between them.
/// </summary>
public static class LumberMillPlan
{
    private const uint Ochre = 0xd79a24, Harbour = 0x3f7080, RustyTin = 0x8d5a40, GreyTin = 0x76898c;

    private static readonly Spot NearPoint = new(-50, -10);
    private static readonly Shed Hall = new(Width: 13, Length: 25, Eaves: 6, Ridge: 9.4f, WallColour: 0x7d8d86, RoofColour: GreyTin);
    private static readonly Shed House = new(7, 12, 3.6f, 5.8f, WallColour: 0x7d8d86, RoofColour: GreyTin) { IsShut = true };

    /// <summary>The power line's poles, in order from the southern gate to the middle.</summary>
    private static readonly Spot[] HalfLine = [new(7, -79.4f, 0), new(9.25f, -44, 0), new(15.3f, -26, 14)];

    private static readonly GroundLine[] HalfRoads =
    [
        new(new(0, -110), new(0, -70), new(-12, -55), new(-14, -43), new(-9, -36), new(0, -30), new(2, -17), new(0, 0)),
        new(new(0, -70), new(12, -56), new(14.5f, -44), new(9, -35), new(0, -30)),
        new(new(-12, -55), new(-18, -42), new(-42, -22), new(-50, -10), new(-68, -2), new(-110, 0)),
        new(new(0, 0), new(-20, -3), new(-36, -2), new(-50, -10)),
        new(new(0, -70), new(24, -65), new(48, -62), new(64, -50), new(72, -33), new(72, -14), new(68, 2)),
    ];

    private static readonly Clearing[] HalfYards =
        [new(0, -2, 15), new(-50, -10, 16), new(0, -68, 17), new(24, -15, 18), new(32, -46, 15), new(-29, -72, 9)];

    private static readonly Rise[] HalfRises = [new(new(68, -35, 22), 3.6f), new(new(-62, -42, 20), 2.2f), new(new(-70, -18, 12), 1.2f)];

    public static MapPlan Map { get; } = LayOut();

    /// <summary>From gate to gate.</summary>
    public static IEnumerable<Spot> PowerLine =>
        HalfLine.Concat(HalfLine.Reverse().Select(pole => pole.Opposite() with { Turn = pole.Turn }));

    private static MapPlan LayOut()
    {
        Placed[] south = [.. Border(), .. Base(), .. Middle(), .. CraneYard(), .. BoardYard(), .. Crags()];
        var props = MapPlan.BothHalves(south, InNorthernColours);
        Spot[] spawnPoints =
            [new(-2.6f, -67, -20), new(2.6f, -67, 20), new(-7.8f, -67, -14), new(7.8f, -67, 14), new(-13, -67, -8), new(13, -67, 8)];
        Spot[] points = [NearPoint, new(0, 0), NearPoint.Opposite()];
        Footprint[] flats =
        [
            .. MapPlan.Footings(props),
            .. points.Select(point => new Footprint(point, new(ControlRing.Radius - 1))),
            new(new(0, -69), new(17, 4)),
            new(new(0, 69), new(17, 4)),
        ];
        return new MapPlan
        {
            Land = new LumberMillLand([.. HalfRises, .. HalfRises.Select(rise => rise with { Foot = rise.Foot.Opposite() })])
            {
                Roads = [.. HalfRoads, .. HalfRoads.Select(road => road.Opposite())],
                Yards = [.. HalfYards, .. HalfYards.Select(yard => yard.Opposite())],
                Flats = flats,
            },
            Props = props,
            Breakables = MapPlan.BothHalves(Breakables()),
            Bases = [spawnPoints, [.. spawnPoints.Select(spot => spot.Opposite())]],
            ControlPoints = points,
            Overview = (new(-2, 13, -42), new(-4, 3, 0)),
        };
    }

    // The roads leave through gates in the long sides.
    private static IEnumerable<Placed> Border() =>
    [
        .. LumberMillLand.Border.HalfWalls(length => new Stockade(length, HasGate: length > LumberMillLand.HalfSize)),
        .. HalfLine.Select(at => new Placed(at, new PowerPole())),
    ];

    // The two piles screen the spawn points from the whole road.
    private static IEnumerable<Placed> Base() =>
    [
        new(new(-4.6f, -45, 90), new LogPile(Wide: 4, High: 5, Length: 9)),
        new(new(4.6f, -45, 90), new LogPile(4, 4, 9)),
        new(new(-30, -76.2f, -90), House),
        new(new(-22.9f, -78.8f), new BarrelStack()),
        new(new(22, -78.8f), new TyreStacks()),
        new(new(-45, -65), new Burner()),
        new(new(-31, -55, 55), new LogPile(5, 4, 8)),
    ];

    private static IEnumerable<Placed> Middle() =>
    [
        new(new(25, -15, 194), Hall),
        new(new(30.2f, -16.3f, 194), new SawBench()),
        new(new(44.4f, -19.8f, 284), new Conveyor(Reach: 13.6f, Harbour)),
        new(new(33, -9.6f, 104), new CrateStack()),
        new(new(-10, -21.5f, 78), new LogPile(4, 5, 12)),
        new(new(-21, -12, 20), new WaterTower(Height: 16, RoofColour: 0x55707a)),
        new(new(-18.1f, -13.9f, 20), new BarrelStack()),
        new(new(9.2f, -9.2f, -45), new Barriers(2)),
    ];

    private static IEnumerable<Placed> CraneYard() =>
    [
        new(NearPoint, new Gantry(Width: 25, Height: 11, Ochre)),
        new(new(-30, -32, 130), new LoadingDeck()),
        new(new(-57, -25, 110), new LogPile(4, 3, 8)),
        new(new(-54, 7, 80), new LogPile(4, 4, 8)),
    ];

    private static IEnumerable<Placed> BoardYard() =>
    [
        new(new(22, -41, 10), new BoardStack(4)),
        new(new(32, -39.5f, 14), new BoardStack(2)),
        new(new(43, -33, 14), new SawdustBunker()),
        new(new(26, -54, 100), new BoardStack(3, Tarpaulin: 0x3d6272)),
        new(new(39, -50, 10), new BoardStack(5, Tarpaulin: 0x9a4a30)),
    ];

    private static IEnumerable<Placed> Crags() =>
    [
        new(new(54, -44), new Crag(6)),
        new(new(60, -21), new Crag(6)),
        new(new(-50, -44), new Crag(6.5f)),
        new(new(-68, -38), new Crag(3.5f)),
        new(new(42, -77), new Crag(6)),
    ];

    private static IEnumerable<Placed> Breakables() =>
    [
        new(new(-21, -64, 60), new RailFence(7)), new(new(-25, -47, 140), new RailFence(7)), new(new(19, -72, 10), new RailFence(6)),
        new(new(56, -54, -35), new RailFence(7)), new(new(76, -30, 90), new RailFence(7)), new(new(-40, -13, 50), new RailFence(6)),
        new(new(-19, -77), new Crates()), new(new(13, -21, 15), new Crates()), new(new(27.5f, -34, 10), new Crates()),
        new(new(-60, -18, 30), new Crates()), new(new(38, -58), new Crates()),
        new(new(-14, -16), new Barrels()), new(new(-39, -62, 40), new Barrels()), new(new(38, -11, 14), new Barrels()),
        new(new(-5, -30.5f, 180), new Signpost("MILL", Side: 1)), new(new(-17.5f, -52, 160), new Signpost("CRANE", Side: -1)),
    ];

    // So that a driver can tell the halves apart.
    private static Prop InNorthernColours(Prop prop) => prop switch
    {
        Shed shed => shed with { WallColour = 0x907050, RoofColour = RustyTin },
        Gantry gantry => gantry with { Colour = 0xb4452a },
        Conveyor conveyor => conveyor with { Colour = Ochre },
        WaterTower tower => tower with { RoofColour = 0xa24b30 },
        _ => prop,
    };
}
