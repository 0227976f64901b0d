namespace Brakmoor.Client.Content;

/// <summary>
/// The frozen pumping station. Only the southern team's half is laid out; the northern one is the same, turned around the middle
/// and in other colours. B lies in the pump hall, C below the radar dome, A below the flare. Pipelines, tanks and snow banks are
/// joined into chains whose gaps never line up: that keeps every line of fire within 70 m, which MapTests checks.
/// </summary>
public static class SnowstormPlan
{
    private const uint Ochre = 0xd89a22, Oxide = 0xb2452a, Teal = 0x3d7f86, Slate = 0x56708a, Orange = 0xd2601e, Moss = 0x4f7058;
    private const uint FenceRed = 0xa8442c;

    private static readonly Spot RadarPoint = new(49.2f, -22.1f);

    private static readonly GroundLine[] HalfRoads =
    [
        new(
            new(-22, -76), new(-21, -62), new(-10, -54), new(-10, -41), new(-1, -37.5f), new(6.5f, -36), new(6.5f, -24), new(9, -18),
            new(9, -9)),
        new(
            new(-21, -62), new(-11, -53), new(-2, -50.5f), new(6, -55), new(19, -58), new(27, -46), new(39, -42), new(34, -31),
            new(29, -24), new(35, -17), new(49, -21)),
        new(
            new(27, -46), new(40, -46), new(52, -53), new(61, -43), new(60, -30), new(52, -22), new(62, -8), new(58, 3), new(40, 2),
            new(38, 12), new(43, 17), new(54, 16), new(54, 32), new(42, 44), new(38, 60), new(21, 62)),
        new(
            new(-21, -62), new(-27, -56), new(-30, -43), new(-29, -32), new(-17, -29), new(-13, -21), new(-22, -19), new(-22, -6),
            new(-12, -5.5f)),
        new(new(49, -21), new(34, -15), new(22, -17.5f), new(9, -19)),
        new(new(49, -21), new(40, -14), new(40, -4), new(30, -3), new(21, -3), new(21, 6)),
    ];

    public static MapPlan Map { get; } = LayOut();

    private static MapPlan LayOut()
    {
        Placed[] south = [.. Border(), .. Camp(), .. TankFarm(), .. RadarYard(), .. Stores()];
        Spot[] spawnPoints =
            [new(-23, -62, -10), new(-17.5f, -62, 35), new(-28.5f, -62, 5), new(-12, -62, 15), new(-34, -63, 25), new(-39.5f, -63, -20)];
        var roads = HalfRoads.Select(road => road.Rounded().Rounded().Rounded()).ToArray();
        return new MapPlan
        {
            Land = new SnowLand { Roads = [.. roads, .. roads.Select(road => road.Opposite())] },
            Props = [new(default, new PumpHall()), .. MapPlan.BothHalves(south, InTheNorth)],
            Breakables = MapPlan.BothHalves(Breakables(), InTheNorth),
            Bases = [spawnPoints, [.. spawnPoints.Select(spot => spot.Opposite())]],
            ControlPoints = [RadarPoint.Opposite(), new(0, 0), RadarPoint],
            Overview = (new(-12, 17, -52), new(14, 5, -10)),
        };
    }

    private static IEnumerable<Placed> Border()
    {
        var (x, z, _) = SnowLand.Border;
        return
        [
            .. SnowLand.Border.HalfWalls(length => new SnowWall(length)),
            new(new(-22, -z), new TunnelGate("SOUTH GATE", Teal)),
            new(new(18, -z - 1), new LampMast()),
            new(new(-x - 1, -37, 90), new LampMast()),
            new(new(x + 1, -22, -90), new LampMast()),
        ];
    }

    // The barracks, the containers and the long bank screen the spawn points.
    private static IEnumerable<Placed> Camp() =>
    [
        new(new(-17, -36.9f, 150), new Barracks(Orange)),
        new(new(-17.8f, -47.6f, 60), new ContainerStack()),
        new(new(-34.2f, -51.1f, 210), new SnowPlough()),
        new(new(-2.9f, -64, 90), new SnowBank(20, 6)),
        new(new(-51.3f, -52.9f, -45), new SnowBank(12.2f, 7)),
        new(new(14.3f, -44.9f, -75), new SnowGarage(Slate)),
        new(new(2.9f, -44.95f, 15), new SnowBank(16.5f, 5.5f)),
        new(new(-3.5f, -43.3f, -40), new LampMast()),
    ];

    private static IEnumerable<Placed> TankFarm() =>
    [
        new(new(-44.5f, -25.5f, 170), new StorageTank(6, 10.5f, Teal, Number: 1)),
        new(new(-30.2f, -5.8f, -20), new StorageTank(5.2f, 8.4f, Teal, Number: 2)),
        new(new(-62.7f, -21.9f), new SnowBank(10.5f, 6)),
        Pipe(new(-39, -25.5f), new(-20.5f, -25.5f)),
        Pipe(new(-30.2f, -10.5f), new(-30.2f, -16.3f)),
        Pipe(new(-68, -9.7f), new(-42.8f, -9.7f), hasMast: true),
        Pipe(new(1, -14.3f), new(1, -34)),
        Bridge(new(-30.2f, -15.1f), new(-30.2f, -25.5f)),
        Bridge(new(-21.7f, -25.5f), new(1, -25.5f)),
    ];

    private static IEnumerable<Placed> RadarYard() =>
    [
        new(new(49.7f, -40.1f, -15), new RadarTower()),
        new(new(21.4f, -26.4f, 200), new StorageTank(5.4f, 8.4f, Teal, Number: 3)),
        new(new(49, -5.5f, -45), new SnowBank(15, 5.5f)),
        new(new(39, -57.8f, 45), new SnowBank(22.6f, 7)),
        new(new(33.5f, -52.3f, -20), new LampMast()),
        Pipe(new(17.3f, -8.4f), new(35.6f, -8.4f), hasMast: true),
        Pipe(new(16.5f, -26.4f), new(10.7f, -26.4f)),
        Pipe(new(24.9f, -29.9f), new(33.2f, -38.2f)),
        Pipe(new(45.5f, -35.9f), new(35.3f, -25.7f), hasMast: true),
        Bridge(new(11.9f, -26.4f), new(1, -29.5f)),
        Bridge(new(32.3f, -37.3f), new(39.7f, -30.1f)),
    ];

    // All against walls, so that they narrow no lane.
    private static IEnumerable<Placed> Stores()
    {
        Spot[] spots =
        [
            new(-31.5f, -71.25f), new(12, -71.25f, 180), new(-9, -15.15f), new(18.15f, -4.9f, 90), new(65.25f, -27, -90),
            new(-54, -7.45f, 180), new(-65.25f, -33, -90), new(65.25f, -0.5f, -90),
        ];
        return spots.Select(spot => new Placed(spot, new Supplies()));
    }

    // None of them counts as cover.
    private static IEnumerable<Placed> Breakables() =>
    [
        new(new(-35, -70), new Barrels()), new(new(15.5f, -70), new Crates()), new(new(-12.6f, -16), new Barrels()),
        new(new(19, -0.8f, 90), new Crates()), new(new(64.2f, -30.6f), new Barrels()), new(new(-58.2f, -6.9f), new Crates()),
        new(new(-64.2f, -36.8f), new Barrels()), new(new(22, -41, 15), new Barrels()), new(new(-8, -30), new Crates()),
        new(new(-54, -39, 20), new RailFence(7, FenceRed)), new(new(25, -65, 10), new RailFence(7, FenceRed)),
        new(new(58, -14, 20), new RailFence(6, FenceRed)), new(new(-44, -43, -50), new RailFence(6, FenceRed)),
        new(new(13.5f, -16.5f, 180), new Signpost("PUMPS", Side: -1)), new(new(28, -39.5f, 200), new Signpost("RADAR", Side: 1)),
    ];

    private static Placed Pipe(Vector2 from, Vector2 anchor, bool hasMast = false) =>
        new(Midway(from, anchor), new Pipeline(Vector2.Distance(from, anchor), Ochre) { HasMast = hasMast });

    private static Placed Bridge(Vector2 from, Vector2 to) => new(Midway(from, to), new PipeBridge(Vector2.Distance(from, to), Ochre));

    private static Spot Midway(Vector2 from, Vector2 to) =>
        new((from.X + to.X) / 2, (from.Y + to.Y) / 2, MathF.Atan2(from.Y - to.Y, to.X - from.X) * MathX.Rad2Deg);

    // So that a driver can tell the halves apart.
    private static Prop InTheNorth(Prop prop) => prop switch
    {
        RadarTower => new FlareStack(),
        Pipeline pipeline => pipeline with { Colour = Oxide },
        PipeBridge bridge => bridge with { Colour = Oxide },
        StorageTank tank => tank with { Colour = 0x9c7a3c, Number = tank.Number + 3 },
        Barracks barracks => barracks with { Colour = 0xa82e28 },
        SnowGarage garage => garage with { Colour = Moss },
        Signpost { Text: "RADAR" } sign => sign with { Text = "FLARE" },
        TunnelGate => new TunnelGate("NORTH GATE", Oxide),
        _ => prop,
    };
}
