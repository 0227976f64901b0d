using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>
/// The stranded ship. Only the stern half is laid out; the bow half is its mirror image in other colours, so the island can stand
/// on one side. A and C lie on the flight deck, B on the hangar deck under the open lift well. The starboard ramp leads from a base
/// into the hangar's end bay, the port ramp from the near point straight to B, and the port overhang past both to the far point.
/// Two solids either touch or leave six metres between them.
/// </summary>
public static class CarrierPlan
{
    private const float Below = Ship.HangarFloor;

    public static MapPlan Map { get; } = LayOut();

    private static MapPlan LayOut()
    {
        Placed[] stern = [.. Base(), .. NearPoint(), .. Overhang(), .. EndBay(), .. MiddleBay()];
        Spot[] spawnPoints =
        [
            new(-5.6f, -96, -20), new(-0.4f, -96, 20), new(-10.8f, -96, -14), new(4.8f, -96, 14), new(-8.2f, -101, -12),
            new(2.2f, -101, 12),
        ];
        Spot nearPoint = new(0, -58);
        return new MapPlan
        {
            Land = new FlightDeckLand(),
            Floors = [0, Below],
            Props =
            [
                .. Structure(), .. Midships(), .. stern,
                .. stern.Select(placed => new Placed(placed.At.Mirrored(), InBowColours(placed.Prop))),
            ],
            Breakables = [.. Breakables(), .. Breakables().Select(placed => placed with { At = placed.At.Mirrored() })],
            Bases = [spawnPoints, [.. spawnPoints.Select(spot => spot.Mirrored())]],
            ControlPoints = [nearPoint, new(0, 0, Floor: Below), nearPoint.Mirrored()],
            Overview = (new(-30, 20, -84), new(4, 2, -10)),
        };
    }

    private static IEnumerable<Placed> Structure()
    {
        const float inset = 0.3f;
        var stations = Ship.Outline.Where(station => MathF.Abs(station.Z) <= Ship.DeckEnd).ToArray();
        Vector3[] border =
        [
            .. stations.Select(station => new Vector3(station.Port + inset, 0, station.Z)),
            .. stations.Reverse().Select(station => new Vector3(station.Starboard - inset, 0, station.Z)),
        ];
        return
        [
            new(default, new ShipHull()),
            new(default, new HangarDeck()),
            new(default, new HangarRoof()),
            .. Around(border, length => new Railing(length, IsBorder: true)),
            .. Around(Ship.Well.Corners(0), length => new Railing(length, IsBorder: false)),
            .. Ship.Ramps.Select(ramp => new Placed(
                ramp.Z < 0 ? new(ramp.X, ramp.Aft) : new(ramp.X, ramp.Fore, 180), new ShipRamp(ramp.Width, ramp.Z < 0 ? Teal : Oxide))),
        ];
    }

    private static IEnumerable<Placed> Around(Vector3[] corners, Func<float, Prop> side) =>
        corners.Zip([.. corners.Skip(1), corners[0]], (from, to) => new Placed(
            new((from.X + to.X) / 2, (from.Z + to.Z) / 2, (to - from).Heading() - 90), side(Vector3.Distance(from, to))));

    private static IEnumerable<Placed> Midships() =>
    [
        new(new(28.6f, 0), new Island()),
        new(new(-26, 0, 180), new RadarPlane()),
        new(new(18.4f, 0, 180, Below), new Jet(Orange)),
        new(new(-19, 0, 0, Below), new FuelTanker(Yellow)),
    ];

    // The blast shield screens the spawn points from the whole deck.
    private static IEnumerable<Placed> Base() =>
    [
        new(new(-3, -83), new BlastShield(Panels: 5, Teal)),
        new(new(-27.3f, -88), new Containers(Teal, White)),
        new(new(-18.6f, -110.4f, 90), new Containers(Blue) { IsShort = true }),
    ];

    private static IEnumerable<Placed> NearPoint() =>
    [
        new(new(15.3f, -50), new Containers(Blue, Teal)),
        new(new(-15.3f, -58), new Containers(Yellow) { IsShort = true }),
        new(new(14.1f, -68, 270), new DeckTractor(Yellow)),
        new(new(-2.5f, -32, 238), new Jet(Teal)),
        new(new(23.6f, -36.8f, 270), new DeckCrane(Yellow, Slew: -32)),
        new(new(13.5f, -24, 20), new Containers(White) { IsShort = true }),
    ];

    private static IEnumerable<Placed> Overhang() =>
    [
        new(new(-38.3f, -52), new Containers(Green, Yellow) { IsShort = true }),
        new(new(-29.7f, -34), new Containers(Oxide)),
    ];

    private static IEnumerable<Placed> EndBay() =>
    [
        new(new(1, -43, 285, Below), new Helicopter(Yellow)),
        new(new(-10.8f, -56.7f, 90, Below), new Containers(Teal, Blue)),
        new(new(8, -56.8f, 90, Below), new EngineCradle()),
        new(new(-13, -27, 0, Below), new FireDoor(Width: 8, Teal, "1")),
        new(new(9.5f, -27, 0, Below), new FireDoor(Width: 13, Teal, "1")),
    ];

    private static IEnumerable<Placed> MiddleBay() =>
    [
        new(new(-13.6f, -13.6f, 0, Below), new LiftColumn()),
        new(new(13.6f, -13.6f, 0, Below), new LiftColumn()),
        new(new(-2, -17.5f, 80, Below), new EngineCradle()),
        new(new(26.7f, -19, 0, Below), new Containers(Oxide) { IsShort = true }),
    ];

    private static IEnumerable<Placed> Breakables() =>
    [
        new(new(16, -110), new Crates()), new(new(-15.2f, -47), new Barrels()), new(new(-38.2f, -17, 90), new Crates()),
        new(new(19.5f, -8, 90), new Crates()), new(new(19.6f, -14), new Barrels()), new(new(9, -82), new Barrels()),
        new(new(-33, -60, 30), new Barrels()), new(new(-9, -20, 10), new Crates()), new(new(-15.5f, -68, 180), new Signpost("BAY", 1)),
        new(new(-15.6f, -36, 0, Below), new Barrels()), new(new(12.5f, -25.2f, 0, Below), new Crates()),
        new(new(-15.5f, -49, 90, Below), new Crates()), new(new(0, -56.4f, 0, Below), new Barrels()),
        new(new(26.4f, -11, 0, Below), new Barrels()),
    ];

    // So that a driver can tell the halves apart.
    private static Prop InBowColours(Prop prop) => prop switch
    {
        Containers stack => stack with { Lower = Warm(stack.Lower), Upper = Warm(stack.Upper) },
        BlastShield shield => shield with { Colour = Oxide },
        FireDoor door => door with { Colour = Oxide, Bay = "3" },
        DeckCrane crane => new DeckCrane(Red, -crane.Slew),
        Jet => new Jet(Red),
        Helicopter => new Helicopter(Red),
        _ => prop,
    };

    private static uint Warm(uint colour) => colour switch { Teal => Red, Blue => Orange, Green => Oxide, Oxide => Green, _ => colour };
}
