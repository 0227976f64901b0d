namespace Brakmoor.Client.Content;

/// <summary>The dimensions of the stranded ship. The bow points to +z, and the flight deck is at height 0.</summary>
public static class Ship
{
    public const float HangarFloor = -11, Ceiling = -0.5f, Waterline = -21;

    /// <summary>The underside of the girders. Nothing over a lane hangs lower, so the camera passes at its usual height.</summary>
    public const float Girders = -1.4f;

    public const float HalfBeam = 28, HangarEnd = 58;

    /// <summary>Vehicles get this far from the middle; stern and bow lie beyond the rail.</summary>
    public const float DeckEnd = 112;

    public const float RampLength = 38;

    /// <summary>The deck is open this far beyond a ramp's foot, for the camera of a vehicle that has begun to climb.</summary>
    public const float RampApron = 8;

    /// <summary>The shaft of the fallen lift. It lets the sun down to the middle point.</summary>
    public static readonly Area Well = new(-13, 13, -13, 13);

    public static readonly Area Hangar = new(-HalfBeam, HalfBeam, -HangarEnd, HangarEnd);

    /// <summary>The openings of the ramps, each of which descends towards the middle.</summary>
    public static readonly Area[] Ramps = BothHalves(RampFrom(-HalfBeam, -64), RampFrom(17, -86));

    /// <summary>Driven over like the deck, but they let the sun through.</summary>
    public static readonly Area[] Gratings = BothHalves(new(-13, -5, -43, -39), new(2, 10, -43, -39));

    /// <summary>The openings that let light through the flight deck.</summary>
    public static readonly Area[] Openings = [Well, .. Ramps, .. Gratings];

    /// <summary>The openings in the hangar's sides.</summary>
    public static readonly Area[] SeaDoors = [new(-HalfBeam, -HalfBeam, -17, 17), .. BothHalves(new Area(HalfBeam, HalfBeam, -45, -30))];

    private static readonly Station[] HalfOutline =
        [new(-DeckEnd, -22, 22), new(-96, -29, 29), new(-80, -29, 29), new(-62, -40, 29), new(-40, -40, 29), new(-28, -40, 35)];

    /// <summary>The flight deck's outline, from stern to bow.</summary>
    public static readonly Station[] Outline =
    [
        new(-120, -19, 19), .. HalfOutline, .. HalfOutline.Reverse().Select(station => station with { Z = -station.Z }),
        new(121, -19.8f, 19.8f, 0.7f), new(130, -17.3f, 17.3f, 2.7f), new(139, -14.3f, 14.3f, 6), new(148, -10, 10, 10.5f),
    ];

    /// <summary>The height of the flight deck: 0, except on the take-off ramp on the bow.</summary>
    public static float DeckHeight(float z) => z <= DeckEnd ? 0 : StationAt(z).Height;

    public static float RampHeight(Area ramp, float z)
    {
        float top = MathF.Max(MathF.Abs(ramp.Aft), MathF.Abs(ramp.Fore));
        return HangarFloor * MathX.InverseLerp(top, top - RampLength, MathF.Abs(z));
    }

    public static Station StationAt(float z)
    {
        int next = 1;
        while (next < Outline.Length - 1 && Outline[next].Z < z)
            next++;

        Station aft = Outline[next - 1], fore = Outline[next];
        float way = MathX.InverseLerp(aft.Z, fore.Z, z);
        float port = float.Lerp(aft.Port, fore.Port, way), starboard = float.Lerp(aft.Starboard, fore.Starboard, way);
        return new(z, port, starboard, float.Lerp(aft.Height, fore.Height, way));
    }

    /// <summary>The flight deck without its openings, as convex plates with their corners in the order of an area's.</summary>
    public static IEnumerable<Vector3[]> Plates(Area[] openings)
    {
        float[] rows = [.. openings.SelectMany(hole => (float[])[hole.Aft, hole.Fore]).Union(Outline.Select(station => station.Z)).Order()];
        float[] columns = [-50, .. openings.SelectMany(hole => (float[])[hole.Port, hole.Starboard]).Distinct().Order(), 50];
        return
            from row in rows.Zip(rows.Skip(1))
            from column in columns.Zip(columns.Skip(1))
            let cell = new Area(column.First, column.Second, row.First, row.Second)
            where !openings.Any(hole => hole.Contains(cell.X, cell.Z))
            let corners = cell.Corners(0).Select(OnDeck).ToArray()
            where corners[3].X > corners[0].X || corners[2].X > corners[1].X
            select corners;
    }

    private static Vector3 OnDeck(Vector3 point)
    {
        var station = StationAt(point.Z);
        return new(MathX.Clamp(point.X, station.Port, station.Starboard), DeckHeight(point.Z), point.Z);
    }

    private static Area RampFrom(float port, float top) => new(port, port + 11, top, top + RampLength + RampApron);

    private static Area[] BothHalves(params Area[] aft) => [.. aft, .. aft.Select(area => area.Mirrored())];

    /// <summary>The deck's two edges at one position along the ship.</summary>
    public readonly record struct Station(float Z, float Port, float Starboard, float Height = 0);
}
