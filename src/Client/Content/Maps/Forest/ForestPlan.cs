namespace Brakmoor.Client.Content;

/// <summary>
/// The old forest. Only the southern team's half is laid out; the northern one has the same solids, turned around the middle.
/// From a base, two tracks lead through fords up to B in the stone circle, one under the viaduct to the near point, and one
/// over the high ridge and down through the stream into the back of the far point.
/// Each pier of the viaduct in the west has a tor of the same ground plan opposite it in the east.
/// Two solids either touch or leave six metres between them.
/// </summary>
public static class ForestPlan
{
    private const float DeckHeight = 20.5f, ViaductTurn = 10, BaseHeight = 4, HollowHeight = 1.3f;

    private static readonly Spot NearPoint = new(-64, -19);

    private static readonly Vector2[] HalfBorder =
    [
        new(-80, 8), new(-79.4f, -10), new(-80, -26), new(-71, -44), new(-56, -53), new(-46, -66), new(-30, -73), new(-17, -79),
        new(16, -79), new(35, -67.5f), new(52, -64), new(66, -52), new(75, -37), new(79, -22),
    ];

    private static readonly GroundLine BorderLine = new([.. HalfBorder, .. HalfBorder.Select(corner => -corner), HalfBorder[0]]);

    /// <summary>From the east, around the south of the knoll.</summary>
    private static readonly GroundLine HalfStream = new(
        new(190, 20), new(120, -12), new(92, 0), new(80, -1), new(68, -3), new(56, 1), new(41, 0), new(35, -13), new(23, -29),
        new(4, -36), new(-14, -34), new(-28, -23), new(-34, -8), new(-42, 0), new(-50, 0));

    private static readonly GroundLine[] HalfTracks =
    [
        new(new(0, -67), new(-18, -62), new(-23, -47), new(-13, -34), new(-5, -22), new(0, -12), new(0, 0)),
        new(new(0, -67), new(17, -62), new(20, -46), new(25, -28), new(20, -10), new(11, 0), new(0, 0)),
        new(
            new(-13, -64), new(-24, -56), new(-35, -51), new(-37, -37), new(-45, -31), new(-53, -29.5f), new(-64, -19), new(-66, 2),
            new(-62, 22), new(-58, 38), new(-47, 44), new(-38, 44), new(-26, 46), new(-19, 52)),
    ];

    private static readonly Rise[] HalfRises =
        [new(new(54, -47, 38), 8), new(new(-39, -57, 32), 5.8f), new(new(0, -66, 34), 3), new(new(-74, -46, 18), 2.5f)];

    private static readonly Shelf[] HalfShelves =
    [
        new(new(-7, -69, 10), BaseHeight, Blend: 12),
        new(new(7, -69, 10), BaseHeight, Blend: 12),
        new(new(NearPoint.X, NearPoint.Z, 10.5f), HollowHeight, Blend: 14),
    ];

    /// <summary>The position of each old pine, and the radius of its trunk.</summary>
    private static readonly Clearing[] HalfPines =
    [
        new(-71, -6, 1.1f), new(-66, -34, 1.5f), new(-41, -48, 1.3f), new(-38, -26, 1.5f), new(-31, -45.5f, 1.7f), new(-27, -32, 2.1f),
        new(-25, -63, 1.9f), new(-15.5f, -43.4f, 1.1f), new(-4, -42.5f, 1.7f), new(12, -42, 1.9f), new(26, -53, 2.1f),
        new(29, -36, 1.5f), new(51, -50, 1.5f), new(52, -35, 1.3f), new(62, -43, 1.5f), new(59, -10.5f, 1.7f),
        new(67, -27, 1.9f), new(70.5f, -14, 1.3f),
    ];

    /// <summary>The piers from south to north; the first two and the last three stand in or beyond the border.</summary>
    private static readonly ViaductBay[] Bays =
    [
        new(), new(), new(), new() { HasCreeper = true }, new(), new() { HasCreeper = true }, new() { Ahead = 3.4f, HasEngine = true },
        new() { Behind = 1.7f, Ahead = 1.7f, Lost = 9.5f, HasCreeper = true }, new() { Behind = 4.6f }, new() { HasCreeper = true },
        new(), new(), new(),
    ];

    public static ForestLand Land { get; } = new(
        BorderLine,
        BothHalves([HalfStream]),
        [.. HalfRises, .. HalfRises.Select(rise => rise with { Foot = rise.Foot.Opposite() })],
        [.. HalfShelves, .. HalfShelves.Select(shelf => shelf with { Top = shelf.Top.Opposite() })])
    {
        Roads = BothHalves(HalfTracks),
    };

    public static MapPlan Map { get; } = LayOut();

    private static MapPlan LayOut()
    {
        Placed[] south = [.. Base(), .. Knoll(), .. Woods()];
        Spot[] spawnPoints =
        [
            new(-2.6f, -66.5f, -40), new(2.6f, -66.5f, 40), new(-7.8f, -66.5f, -34), new(7.8f, -66.5f, 34),
            new(-13, -66.5f, -20), new(13, -66.5f, 20),
        ];
        return new MapPlan
        {
            Land = Land,
            Props = [.. MapPlan.BothHalves(south, InTheNorth), .. Viaduct(), .. Tors(), .. Border()],
            Breakables = MapPlan.BothHalves(Breakables()),
            Bases = [spawnPoints, [.. spawnPoints.Select(spot => spot.Opposite())]],
            ControlPoints = [NearPoint, new(0, 0), NearPoint.Opposite()],
            Overview = (new(16, 11, -31), new(-20, 9, 0)),
        };
    }

    // The fallen pine screens the spawn points from the knoll.
    private static IEnumerable<Placed> Base() =>
    [
        new(new(-1.8f, -53, 90), new FallenPine(Radius: 1.9f, Length: 26.5f)),
        new(new(24.4f, -71.8f, -31), new TurfHut(Banner: 0xc8922a)),
    ];

    // Eight stones stand around B, two pairs of them as gates; the outliers are cover on the way up.
    private static IEnumerable<Placed> Knoll() =>
    [
        new(new(0, -11.8f), new StoneGate()),
        new(new(-11.8f, -4.9f, 67.5f), new StandingStone(Height: 6.4f, Lean: -4)),
        new(new(11.8f, -4.9f, -67.5f), new StandingStone(Height: 5.4f, Lean: 6)),
        new(new(-17, -16, 40), new Outcrop(Radius: 2.6f, Height: 2.6f)),
        new(new(9, -22, -20), new StandingStone(Height: 3.9f, Lean: 9)),
        new(new(27, -13, 10), new Outcrop(Radius: 2.6f, Height: 2.8f)),
        new(new(21, 6.5f, 80), new Outcrop(Radius: 2.8f, Height: 4.2f)),
    ];

    private static IEnumerable<Placed> Woods() =>
    [
        .. HalfPines.Select(pine => new Placed(new(pine.X, pine.Z), new OldPine(pine.Radius))),
        new(new(-54.6f, -7, 88), new WreckedWagon()),
        new(new(54.5f, -22, 60), new Outcrop(Radius: 2.8f, Height: 3.2f) { HasBirch = true }),
        new(new(-37, -59, 50), new Outcrop(Radius: 2.6f, Height: 3) { HasBirch = true }),
    ];

    // Stores at the hut and the wreck, railway fences between the piers, hurdles on the ridges, and signs at the fords.
    private static IEnumerable<Placed> Breakables() =>
    [
        new(new(18.5f, -73, -20), new Crates()), new(new(28.5f, -65.5f), new Barrels()),
        new(new(-59, -12, 30), new Crates()), new(new(-51, -13), new Barrels()),
        new(Pier(2.5f) with { Turn = ViaductTurn + 90 }, new RailFence(5)),
        new(Pier(3.5f) with { Turn = ViaductTurn + 90 }, new RailFence(5)),
        new(new(43, -57, 20), new RailFence(7)), new(new(44, -38, 70), new RailFence(6)), new(new(-45, -57, 50), new RailFence(6)),
        new(new(-21.5f, -39, 190), new Signpost("FORD", Side: 1)), new(new(19, -38, 170), new Signpost("FORD", Side: 1)),
    ];

    private static Prop InTheNorth(Prop prop) => prop switch
    {
        TurfHut hut => hut with { Banner = 0xa8382a },
        WreckedWagon => new FallenPine(Radius: 1.5f, Length: WreckedWagon.Length) { HasRoots = false },
        _ => prop,
    };

    private static Spot Pier(float index)
    {
        var along = Quaternion.Yaw(ViaductTurn).Rotate(Vector3.UnitZ) * ((index - 5.5f) * ViaductBay.Span);
        return new Spot(along.X - 47, along.Z, ViaductTurn);
    }

    private static IEnumerable<Placed> Viaduct() =>
        Bays.Select((bay, i) => new Placed(Pier(i), bay with { Deck = DeckHeight - Land.Height(Pier(i).X, Pier(i).Z) }));

    // The two beside the stream carry a fallen pine, which is driven under.
    private static IEnumerable<Placed> Tors()
    {
        float[] heights = [9, 7, 11, 8.5f, 9.4f, 5.5f, 8, 5, 7];
        return heights.Select((height, i) => new Placed(Pier(i + 2).Opposite(), new Tor(height) { CarriesPine = i == 3 }));
    }

    private static IEnumerable<Placed> Border()
    {
        const float longest = 10.5f;
        foreach (var (from, to) in BorderLine.Points.Zip(BorderLine.Points.Skip(1)))
        {
            float length = Vector2.Distance(from, to), turn = (to - from).OnGround().Heading() - 90;
            int count = (int)MathF.Ceiling(length / longest);
            for (int i = 0; i < count; i++)
            {
                var middle = Vector2.Lerp(from, to, (i + 0.5f) / count);
                yield return new(new(middle.X, middle.Y, turn), new Scarp(length / count, ForestLand.Rim(middle.X, middle.Y)));
            }
        }
    }

    private static GroundLine[] BothHalves(GroundLine[] half)
    {
        GroundLine[] rounded = [.. half.Select(line => line.Rounded())];
        return [.. rounded, .. rounded.Select(line => line.Opposite())];
    }
}
