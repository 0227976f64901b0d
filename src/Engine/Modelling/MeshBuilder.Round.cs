/*
 * Adds round parts to the mesh, either by turning a profile about the y axis or by sweeping a ring
 * of corners along a path. Drum, Pipe and Hoop set up a placement and a profile for Lathe, which
 * has Bands split it into stretches and bevels and turns each into a strip of quads. Tube passes
 * its path on to Bar. Lathe and Bar ask BeginPart first and add nothing if it returns false.
 */
namespace Brakmoor.Engine.Modelling;

// Lathed and bent parts. If no number of sides is given, it follows from the radius and the level of detail.
public sealed partial class MeshBuilder
{
    /// <summary>A cylinder by its middle, with rounded rims; a second radius makes a cone.</summary>
    public void Drum(Axis axis, float x, float y, float z, float radius, float length,
        float bevel = 0.015f, float? endRadius = null, int sides = 0)
    {
        // The profile starts and ends on the axis, so both flat ends are turned along with the
        // wall. An end radius of 0 repeats the last point, which Lathe drops.
        float half = length / 2;
        using (UprightAlong(axis, x, y, z))
            Lathe([new(0, -half), new(radius, -half), new(endRadius ?? radius, half), new(0, half)], bevel, sides);
    }

    /// <summary>A hollow cylinder: barrels, rims, rings.</summary>
    public void Pipe(Axis axis, float x, float y, float z, float radius, float inner, float length, float bevel = 0.008f, int sides = 0)
    {
        // Repeating the first point closes the profile, so Bands bevels the corner there as well.
        float half = length / 2;
        using (UprightAlong(axis, x, y, z))
            Lathe([new(inner, -half), new(radius, -half), new(radius, half), new(inner, half), new(inner, -half)], bevel, sides);
    }

    /// <summary>A horizontal torus.</summary>
    public void Hoop(float x, float y, float z, float radius, float thickness, int sides = 0)
    {
        // Six points and the first again; i % 6 makes the last exactly equal to it, as the test in
        // Bands requires.
        var profile = new Vector2[7];
        for (int i = 0; i < profile.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(i % 6 * MathF.Tau / 6);
            profile[i] = new(radius + cosine * thickness, sine * thickness);
        }
        using (At(x, y, z))
            Lathe(profile, 0, sides);
    }

    /// <summary>A profile of (radius, height) points from the bottom up, turned about the y axis.</summary>
    public void Lathe(Vector2[] profile, float bevel = 0.01f, int sides = 0)
    {
        // A repeated point would make a stretch without a direction or a normal.
        profile = [.. profile.Where((point, i) => i == 0 || point != profile[i - 1])];
        float radius = profile.Max(point => point.X), height = profile.Max(point => point.Y) - profile.Min(point => point.Y);
        if (!BeginPart(new Vector3(radius * 2, height, radius * 2), new Vector3(profile[0], 0)))
            return;

        sides = sides == 0 ? SidesFor(radius) : SidesAtThisLevel(sides);
        foreach (var band in Bands(profile, BevelAtThisLevel(bevel)))
        {
            Vertex low = Turn(band.From, band.FromNormal, 0, band.Edge), high = Turn(band.To, band.ToNormal, 0, band.Edge);
            for (int side = 1; side <= sides; side++)
            {
                var nextLow = Turn(band.From, band.FromNormal, side, band.Edge);
                var nextHigh = Turn(band.To, band.ToNormal, side, band.Edge);
                Quad(low, nextLow, nextHigh, high);
                low = nextLow;
                high = nextHigh;
            }
        }

        Vertex Turn(Vector2 point, Vector2 normal, int side, float edge)
        {
            var (sine, cosine) = MathF.SinCos(side % sides * MathF.Tau / sides);
            var position = new Vector3(point.X * cosine, point.Y, point.X * sine);
            // In the last column the position wraps to side 0 but u runs on, so the texture does
            // not run backwards across the last quad. Adding the radius keeps v changing on flat
            // ends.
            var uv = new Vector2(side * MathF.Tau / sides * radius, point.Y + point.X) * 0.5f * _scale + _stainShift;
            return Corner(position, new(normal.X * cosine, normal.Y, normal.X * sine), Vector3.UnitY) with { Uv = uv, Edge = edge };
        }
    }

    /// <summary>A round bar through points, with mitred corners.</summary>
    public void Tube(float radius, params ReadOnlySpan<Vector3> path) => Bar(radius, 0, path);

    /// <summary>A bar with the given number of sides through points, with mitred corners.</summary>
    public void Bar(float radius, int sides, ReadOnlySpan<Vector3> path)
    {
        if (!BeginPart(new Vector3(radius * 2, radius * 2, 100), path[0]))
            return;

        // Unlike in Lathe, a given number of sides is kept at every level of detail.
        sides = sides == 0 ? SidesFor(radius) : sides;
        var forward = (path[1] - path[0]).Normalized();
        var right = Vector3.Cross(MathF.Abs(forward.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, forward).Normalized();
        Vertex[] before = new Vertex[sides], ring = new Vertex[sides];
        float run = 0;
        for (int i = 0; i < path.Length; i++)
        {
            var into = i > 0 ? (path[i] - path[i - 1]).Normalized() : forward;
            var mitre = (into + (i + 1 < path.Length ? (path[i + 1] - path[i]).Normalized() : into)).Normalized();
            right = CarryRoundBend(right, forward, into);
            forward = into;
            run += i > 0 ? Vector3.Distance(path[i], path[i - 1]) : 0;
            for (int side = 0; side < sides; side++)
            {
                var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
                var normal = right * cosine + Vector3.Cross(into, right) * sine;
                // Slides the corner along the bar onto the mitre plane. At a right-angled bend the
                // cosine is 0.71, so the innermost corner moves back by one radius and the
                // outermost forward by as much. The floor of 0.3 limits the spike at bends beyond
                // about 145 degrees.
                var offset = (normal - into * (Vector3.Dot(normal, mitre) / MathF.Max(0.3f, Vector3.Dot(into, mitre)))) * radius;
                var uv = new Vector2(side * radius, run) * 0.5f + _stainShift;
                ring[side] = Corner(path[i] + offset, normal, Vector3.UnitY) with { Uv = uv };
            }

            if (i == 0 || i == path.Length - 1)
                Cap(ring, PlacedNormal(i == 0 ? -into : into));
            for (int side = 0; side < sides && i > 0; side++)
                Quad(before[side], before[(side + 1) % sides], ring[(side + 1) % sides], ring[side]);
            (before, ring) = (ring, before);
        }
    }

    /// <summary>
    /// Turns the ring's right vector by the same rotation as the bend, so each corner stays in line
    /// with its counterpart in the next ring and the bar does not twist.
    /// </summary>
    private static Vector3 CarryRoundBend(Vector3 right, Vector3 before, Vector3 after)
    {
        var axis = Vector3.Cross(before, after);
        if (axis.LengthSquared() <= 1e-8f)
            return right;

        float angle = MathF.Acos(MathX.Clamp(Vector3.Dot(before, after), -1, 1));
        return Vector3.Transform(right, Quaternion.CreateFromAxisAngle(axis.Normalized(), angle));
    }

    /// <summary>
    /// A fan from the first corner. The copies take the end's own normal, so the rim stays sharp.
    /// </summary>
    private void Cap(Vertex[] ring, Vector3 normal)
    {
        for (int i = 2; i < ring.Length; i++)
            Triangle(ring[0] with { Normal = normal }, ring[i - 1] with { Normal = normal }, ring[i] with { Normal = normal });
    }

    private Scope UprightAlong(Axis axis, float x, float y, float z) => At(x, y, z, axis == Axis.Z ? 90 : 0, 0, axis == Axis.X ? -90 : 0);

    /// <summary>
    /// Goes by the scaled size: a radius of 0.05 at scale 2 counts as 0.1 and gets 12 sides, or 8
    /// once Smallest exceeds 0.04.
    /// </summary>
    private int SidesFor(float radius) =>
        SidesAtThisLevel((radius * _scale) switch { < 0.03f => 6, < 0.07f => 8, < 0.16f => 12, < 0.4f => 16, < 1.2f => 24, _ => 32 });

    private int SidesAtThisLevel(int sides) =>
        Smallest switch { > 0.15f => Math.Max(5, sides * 2 / 5), > 0.04f => Math.Max(5, sides * 2 / 3), _ => sides };

    /// <summary>Returns the profile's segments, shortened at sharp corners, followed by the bevels between them.</summary>
    private List<Band> Bands(Vector2[] profile, float bevel)
    {
        int count = profile.Length - 1;
        bool isClosed = profile[0] == profile[^1];
        List<Band> bands = [];
        for (int i = 0; i < count; i++)
        {
            var (startCut, startNormal) = Meet(i, i - 1);
            var (endCut, endNormal) = Meet(i, i + 1);
            var along = Stretch(i).Normalized();
            bands.Add(new Band(profile[i] + along * startCut, profile[i + 1] - along * endCut, startNormal, endNormal, Edge: 0));
        }
        // Bevels are appended after all the stretches, so bands[i] is still stretch i here. An
        // open profile has no corner between its last stretch and its first.
        for (int i = 0; i < (isClosed ? count : count - 1); i++)
        {
            Band band = bands[i], next = bands[(i + 1) % count];
            if (band.To != next.From)
                bands.Add(new Band(band.To, next.From, band.ToNormal, next.FromNormal, Edge: 1));
        }
        return bands;

        Vector2 Stretch(int i) => profile[(i + count) % count + 1] - profile[(i + count) % count];

        // Points to the right of the direction of travel, which is outwards for a wall that runs
        // upwards; the order of a profile's points therefore matters.
        Vector2 Normal(int i) => new Vector2(Stretch(i).Y, -Stretch(i).X).Normalized();

        (float Cut, Vector2 Normal) Meet(int own, int other)
        {
            if (!isClosed && (other < 0 || other == count))
                return (0, Normal(own));
            if (Vector2.Dot(Normal(own), Normal(other)) > CreaseCosine)
                return (0, (Normal(own) + Normal(other)).Normalized());
            // At most 0.4 of the shorter stretch, so cuts at both ends leave at least a fifth of
            // it. A wide drum 0.02 long with a bevel of 0.015 loses 0.008 at each rim and keeps a
            // wall of 0.004.
            return (MathF.Min(bevel, MathF.Min(Stretch(own).Length(), Stretch(other).Length()) * 0.4f), Normal(own));
        }
    }

    private readonly record struct Band(Vector2 From, Vector2 To, Vector2 FromNormal, Vector2 ToNormal, float Edge);
}
