/*
 * Holds the hand-typed coordinates of the town and turns them into the MapPlan that the scenery is
 * built from. The private methods return props for the southern half; LayOut gathers them, has
 * MapPlan.BothHalves add the northern half by way of InTheNorth, and derives the flat areas of the
 * land from the result. Paving, Festoons and Sidings list both halves themselves, outside the
 * plan. The static initialisers run from top to bottom, so Map has to stay below the fields that
 * LayOut reads. The partner of a point (x, z) is (-x, -z).
 */
namespace Brakmoor.Client.Content;

/// <summary>
/// The mining town. Only the southern half is laid out, in stone; the northern one has the same solids, turned around the middle,
/// in brick. From a base, the main street leads to B in the square, the back lane to the point on the right, and the coal siding to
/// that on the left. Two solids either touch or leave six metres between them.
/// </summary>
public static class GhostTownPlan
{
    /// <summary>
    /// Turns in degrees, growing from north towards east, so a spawn point with 70 looks 20 degrees
    /// short of due east.
    /// </summary>
    private const float North = 0, East = 90, South = 180, West = -90;
    private const uint Cream = 0xb4ae9c, Ochre = 0xa48c60, Sage = 0x84968a, Rose = 0xa0847c, Blue = 0x8290a0;

    /// <summary>
    /// The gasholder and a control point share this spot. The second lane and the first yard below
    /// repeat 48, -8 as literals, so they have to move along with it.
    /// </summary>
    private static readonly Spot EastPoint = new(48, -8, South);
    private static readonly Works Hut = new(Length: 8, Depth: 6, Eaves: 3.7f) { Wall = Masonry.Stone };
    /// <summary>
    /// InTheNorth recognises this building by comparing a Works with it, so Gasworks has to place
    /// it unchanged. An altered copy would get a Stack of 0 there instead of 29.
    /// </summary>
    private static readonly Works RetortHouse = new(Length: 16, Depth: 10, Eaves: 7) { Name = "GAS", Wall = Masonry.Stone };

    /// <summary>
    /// Names without an entry, such as FIRE and COAL, read the same in both halves.
    /// </summary>
    private static readonly Dictionary<string, string> NorthernNames = new()
    {
        ["BAKER"] = "TAILOR", ["STORES"] = "GROCER", ["POST"] = "BOOKS", ["BOOTS"] = "CLOCKS", ["TOOLS"] = "SEEDS", ["ALES"] = "CAFE",
        ["BARBER"] = "RADIO", ["HOTEL"] = "PALACE", ["FISH"] = "PIES", ["BUTCHER"] = "DAIRY", ["GAS"] = "PIT 3",
        ["PEAT SOAP"] = "BLACK TEA", ["CROFT ALES"] = "PIT BOOTS", ["FIRE OATS"] = "LARK COCOA",
    };

    /// <summary>
    /// Lanes join where they share a point: the third leaves the second at (45, -47). The first
    /// ends at (-48, 8), which is EastPoint turned around the middle, so it reaches past its own
    /// half to the point on the left.
    /// </summary>
    private static readonly GroundLine[] HalfLanes =
    [
        new(new(-26, -68), new(-42, -69), new(-48, -60), new(-47, -44), new(-52, -36), new(-54, -26), new(-48, -14), new(-48, 8)),
        new(new(20, -62), new(40, -62), new(46, -58), new(45, -47), new(39, -40), new(38.5f, -24), new(48, -8)),
        new(new(45, -47), new(48, -39), new(60, -38), new(62, -24), new(56, -14)),
        new(new(-47, -47), new(-24, -48)),
        new(new(-24, -40.5f), new(-3, -40), new(2, -37.5f), new(12, -37.5f)),
        new(new(18, -33.5f), new(38.5f, -33.5f)),
        new(new(-22, -13.5f), new(-48, -13)),
    ];

    // The x and z of one end, then of the other.
    private static readonly Vector4[] HalfFestoons =
        [new(7, -18, 21, -22), new(7, -30, 21, -23), new(7, -43, 21, -49), new(7, -56, 21, -51), new(-28, -30, -20, -26)];

    /// <summary>
    /// The second surrounds the southern spawn points and the third lies by the coal siding.
    /// Neither follows when those are moved.
    /// </summary>
    private static readonly Clearing[] HalfYards = [new(48, -8, 19), new(-8, -68, 17), new(-58, -30, 9)];

    /// <summary>Where the streets are paved with setts.</summary>
    public static IReadOnlyList<Footprint> Paving { get; } = BothHalvesPaved(
    [
        (new(0, -8), new(23, 9)), (new(14, -39), new(7, 27)), (new(30, -7), new(10, 5)),
        (new(0, -62), new(26, 5)), (new(-24, -35), new(4, 25)), (new(-4.5f, -26), new(3.5f, 11)),
    ]);

    /// <summary>The two ends of each string of bulbs.</summary>
    public static IReadOnlyList<(Vector3 From, Vector3 To)> Festoons { get; } =
    [
        .. from side in (int[])[1, -1]
           from ends in HalfFestoons
           select (new Vector3(ends.X * side, 6.1f, ends.Y * side), new Vector3(ends.Z * side, 6.1f, ends.W * side)),
    ];

    /// <summary>The middle of each coal siding, which runs along z, and its length.</summary>
    public static IReadOnlyList<(Spot At, float Length)> Sidings { get; } = [(new(-58.6f, -26.5f), 37), (new(58.6f, 26.5f), 37)];

    public static MapPlan Map { get; } = LayOut();

    private static MapPlan LayOut()
    {
        // Props come first because Flats is worked out from both halves of them. Breakables are
        // not passed to Footings, so a fence or a crate adds no flat area.
        var props = MapPlan.BothHalves([.. Border(), .. Base(), .. MainStreet(), .. Square(), .. Gasworks(), .. Siding()], InTheNorth);
        // Six spots for the southern base, which comes first in Bases; the northern base gets the
        // same six turned around. They have to stay south of the terrace at z -54 that screens
        // them.
        Spot[] spawnPoints =
            [new(-3, -65, 70), new(-10, -65, -70), new(3, -65, 60), new(-16, -65, -60), new(-3, -71, 70), new(-10, -71, -70)];
        // The control points run from left to right as seen from the south. Turning the map around
        // swaps the outer two and keeps the middle one, so both bases face the same layout.
        return new MapPlan
        {
            Land = new TownLand
            {
                Roads = [.. HalfLanes, .. HalfLanes.Select(lane => lane.Opposite())],
                Yards = [.. HalfYards, .. HalfYards.Select(yard => yard.Opposite())],
                Flats = MapPlan.Footings(props),
            },
            Props = props,
            Breakables = MapPlan.BothHalves([.. Barricades(), .. Gardens(), .. StreetClutter()], InTheNorth),
            Bases = [spawnPoints, [.. spawnPoints.Select(spot => spot.Opposite())]],
            ControlPoints = [EastPoint.Opposite(), new(0, 0), EastPoint],
            Overview = (new(24, 17, -34), new(-14, 7, 10)),
        };
    }

    /// <summary>
    /// HalfWalls calls back with the length of each piece of wall. It covers half of the octagon,
    /// and BothHalves closes the ring.
    /// </summary>
    private static Placed[] Border() => TownLand.Border.HalfWalls(length => new TownWall(length, Masonry.Stone));

    // The terrace screens the spawn points from the town, and the sheds from both ends of their road.
    private static IEnumerable<Placed> Base() =>
    [
        new(new(-10.5f, -54, South), new Terrace(
            new(6.5f) { Limewash = Cream },
            new(6, 6.6f) { HasGable = true, HasLamp = true },
            new(6.5f))),
        new(new(-10.5f, -47, North), new BackYards(19)),
        new(new(32, -71, West), new Works(Length: 10, Depth: 8, Eaves: 5.8f) { Name = "FIRE", Wall = Masonry.Stone }),
        new(new(-34, -63, South), Hut),
    ];

    /// <summary>
    /// A house's first number is its width along the street. Widths of 6, 5.5 and 5.5 around z
    /// -49.5 fill -58 to -41, and the next terrace fills -34 to -16, which leaves the seven metres
    /// that a barricade closes at z -37.5. A new width therefore means checking the barricade and
    /// the yards too. The Rubble lies before the ruin, which takes the first 7 metres from z -30
    /// and so has its middle at -26.5.
    /// </summary>
    private static IEnumerable<Placed> MainStreet() =>
    [
        new(new(3, -49.5f, East), new Terrace(
            new(6) { Shop = "BOOTS" },
            new(5.5f, 6.6f) { Shop = "FISH", Limewash = Blue, HasLamp = true },
            new(5.5f) { Shop = "BARBER", Limewash = Cream }) { Advert = "PEAT SOAP" }),
        new(new(3, -25, East), new Terrace(
            new(6.5f, 6.8f) { Shop = "STORES", Limewash = Cream, HasGable = true, HasLamp = true },
            new(5.5f) { Shop = "BAKER", Limewash = Rose },
            new(6, 6.4f) { Shop = "POST", HasLamp = true }) { Advert = "FIRE OATS" }),
        new(new(25, -47.5f, West), new Terrace(
            new(7, 6.6f) { Shop = "TOOLS", HasGable = true },
            new(6.5f) { Limewash = Ochre, HasLamp = true },
            new(7.5f, 6.4f) { Shop = "BUTCHER", Limewash = Cream }) { Advert = "CROFT ALES" }),
        new(new(25, -21, West), new Terrace(
            new(7) { IsRuin = true },
            new(5) { Limewash = Sage },
            new(6, 6.8f) { Shop = "ALES", Limewash = Ochre, HasGable = true, HasLamp = true })),
        new(new(10.6f, -47), new Bus(0x466c66)),
        new(new(19, -26.5f, West), new Rubble(Width: 6, Depth: 4)),
    ];

    /// <summary>
    /// The two terraces on the west side, 12 and 27 metres long, leave z -17 to -10 open for the
    /// barricade at -13.5. The TownHall and the Monument change their looks in the north, so a
    /// change to their solids has to be made to the Chapel and to both forms of the Monument.
    /// </summary>
    private static IEnumerable<Placed> Square() =>
    [
        new(new(-14, -26.5f, North), new TownHall()),
        new(new(-27, -4, East), new Terrace(
            new(7, 7) { Shop = "HOTEL", Limewash = Cream, HasGable = true },
            new(5) { Limewash = Blue, HasLamp = true })),
        new(new(-20.3f, -8.4f), new Lorry(0x4a5c70)),
        new(new(26, -10.8f, South), new Lorry(0x80683c)),
        new(new(11.5f, -2.5f), new Monument(HasWheel: false)),
        new(new(-32, -30.5f, East), new Terrace(
            new(5.4f) { HasLamp = true },
            new(5.4f) { Limewash = Cream },
            new(5.4f) { IsRuin = true },
            new(5.4f),
            new(5.4f) { Limewash = Sage, HasLamp = true })),
    ];

    /// <summary>
    /// BackYards take their length from the terrace that they lie behind: 21 is the 7 + 6.5 + 7.5
    /// of the one at (25, -47.5). The yards of 12 end at z -18, six metres before their terrace
    /// does.
    /// </summary>
    private static IEnumerable<Placed> Gasworks() =>
    [
        new(EastPoint, new Gasholder()),
        new(new(50, -30, North), RetortHouse),
        new(new(64.6f, -17, East), new Boiler()),
        new(new(32, -24, East), new BackYards(12)),
        new(new(32, -47.5f, East), new BackYards(21)),
        new(new(39, -55, North), Hut),
        new(new(58, -47, North), new Terrace(new(5.3f) { Limewash = Rose, HasLamp = true }, new(5.3f), new(5.4f) { IsRuin = true })),
    ];

    /// <summary>
    /// The wagons stand on the rails that Sidings describes: the same x of -58.6, and 37 metres
    /// around z -26.5, from the front of the COAL works at -45 to -8. Neither follows the other, so
    /// move the wagons and both entries of Sidings together.
    /// </summary>
    private static IEnumerable<Placed> Siding() =>
    [
        new(new(-39, -30.5f, West), new BackYards(27)),
        new(new(-36, -56, North), new Terrace(new(5.3f) { Limewash = Ochre }, new(5.3f), new(5.4f) { Limewash = Cream })),
        new(new(-58.6f, -49.5f, North), new Works(Length: 14.8f, Depth: 9, Eaves: 6.2f) { Name = "COAL", Wall = Masonry.Stone }),
        new(new(-46, -27, South), Hut),
        new(new(-58.6f, -35.5f, East), new CoalWagon(0x744436)),
        new(new(-58.6f, -16.4f, East), new CoalWagon(0x5a6a72)),
        new(new(-58.6f, -10.8f, East), new CoalWagon(0x744436)),
    ];

    // Shot away, each opens a short cut. Bots take them for walls.
    private static IEnumerable<Placed> Barricades() =>
    [
        new(new(24, -33.5f, East), new Barricade(7)),
        new(new(4, -37.5f, East), new Barricade(7)),
        new(new(-29.5f, -13.5f, East), new Barricade(7)),
    ];

    /// <summary>
    /// Fences meet at corners by their numbers: 7 metres around x 52 end at 55.5, where the next
    /// fence runs from z -58 to -51.
    /// </summary>
    private static IEnumerable<Placed> Gardens() =>
    [
        new(new(52, -58), new PicketFence(7)), new(new(55.5f, -54.5f, East), new PicketFence(7)), new(new(40, -67), new PicketFence(7)),
        new(new(44, -70.5f, East), new PicketFence(7)), new(new(-56, -60), new PicketFence(8)), new(new(-32, -49.5f), new PicketFence(7)),
        new(new(-40, -49.5f), new PicketFence(6)), new(new(54, -41), new PicketFence(7)), new(new(-45, -38, East), new PicketFence(8)),
        new(new(59, -55), new BeanRow(5)), new(new(58.5f, -58), new BeanRow(4)), new(new(40, -70), new BeanRow(5)),
        new(new(40, -73), new BeanRow(5)), new(new(-56, -57), new BeanRow(6)), new(new(-35, -46.5f), new BeanRow(6)),
    ];

    /// <summary>
    /// Each signpost names the point on its own side: GAS the gasholder in the east, PIT the
    /// pithead at (-48, 8), which is the northern copy of that gasholder.
    /// </summary>
    private static IEnumerable<Placed> StreetClutter() =>
    [
        new(new(8, -28, East), new Crates()), new(new(20, -40, West), new Crates()), new(new(19.8f, -15, West), new Barrels()),
        new(new(1, -15), new Crates()), new(new(-22, 0, East), new Crates()), new(new(56, -23.8f), new Barrels()),
        new(new(-27, -24, East), new Crates()), new(new(-53.5f, -43.7f), new Barrels()), new(new(-17, -59), new Crates()),
        new(new(36, -44, East), new Crates()), new(new(-32.2f, -2, West), new Barrels()),
        new(new(12, -75), new Crates()), new(new(-20, -74.8f), new Barrels()),
        new(new(-21, -59.5f, South), new Signpost("PIT", -1)), new(new(22.5f, -59.5f, 220), new Signpost("GAS", 1)),
        new(new(14.5f, -74.6f), new Brazier()), new(new(8.6f, -17), new Brazier()), new(new(-48.5f, -23.2f), new Brazier()),
        new(new(41, -23.5f), new Brazier()), new(new(-2.2f, -42), new Brazier()),
    ];

    /// <summary>
    /// Half holds half the width and half the length, which a half turn leaves alone. The square's
    /// (0, -8) with 23 by 9 spans z -17 to 1 and its partner -1 to 17, so the two overlap by two
    /// metres and leave no gap in the middle.
    /// </summary>
    private static Footprint[] BothHalvesPaved((Spot At, Vector2 Half)[] areas) =>
        [.. areas.SelectMany(area => (Footprint[])[new(area.At, area.Half), new(area.At.Opposite(), area.Half)])];

    // Other looks on the same solids, so that a driver can tell where they are.
    private static Prop InTheNorth(Prop prop) => prop switch
    {
        TownHall => new Chapel(),
        Gasholder => new Pithead(),
        Signpost sign => sign with { Text = sign.Text == "PIT" ? "GAS" : "PIT" },
        Monument => new Monument(HasWheel: true),
        Bus => new Bus(0x80423a),
        Terrace terrace => terrace with
        {
            Wall = Masonry.Brick,
            Advert = Renamed(terrace.Advert),
            Houses = [.. terrace.Houses.Select(house => house with { Shop = Renamed(house.Shop) })],
        },
        Works works => works with { Wall = Masonry.Brick, Name = Renamed(works.Name)!, Stack = works == RetortHouse ? 29 : 0 },
        BackYards yards => yards with { Wall = Masonry.Brick },
        Rubble rubble => rubble with { Wall = Masonry.Brick },
        TownWall wall => wall with { Wall = Masonry.Brick },
        _ => prop,
    };

    /// <summary>
    /// Null stands for a house without a shop or a terrace without an advert, and stays null. A
    /// name that is set never becomes null, which the ! in InTheNorth relies on. GAS becomes PIT 3
    /// here, but PIT on a signpost, which InTheNorth handles without this table.
    /// </summary>
    private static string? Renamed(string? name) => name == null ? null : NorthernNames.GetValueOrDefault(name, name);
}
