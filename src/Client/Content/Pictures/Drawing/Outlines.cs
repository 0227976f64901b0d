/*
 * Writes outlines as path text, and turns such text into polygons for code that needs corners,
 * such as the walls in StillLife. Direction matters throughout: within one string, a contour that
 * runs against the one around it cuts a hole, and the sign of Area tells which way a polygon runs.
 */
using SkiaSharp;

namespace Brakmoor.Client.Content;

/// <summary>Common outlines as SVG path data. Solids run clockwise, holes the other way.</summary>
public static class Outlines
{
    /// <summary>About how long the straight pieces of a curve are.</summary>
    private const float CurveStep = 7;

    /// <summary>A point at a distance from the origin. Degrees run clockwise from the top.</summary>
    public static Vector2 Polar(float degrees, float radius) =>
        new Vector2(MathF.Sin(degrees * MathX.Deg2Rad), -MathF.Cos(degrees * MathX.Deg2Rad)) * radius;

    public static string Circle(float radius, float x = 0, float y = 0) => Oval(radius, radius, x, y);

    /// <summary>
    /// Two half arcs, since an arc that ends where it starts draws nothing. Sweep flag 1 takes the
    /// first one from the left over the top.
    /// </summary>
    public static string Oval(float across, float down, float x = 0, float y = 0) =>
        $"M{x - across} {y}A{across} {down} 0 1 1 {x + across} {y}A{across} {down} 0 1 1 {x - across} {y}Z";

    /// <summary>
    /// Sweep flag 0 reverses the arcs, so the windings cancel inside a Circle. Both must be in the
    /// same string to be filled together.
    /// </summary>
    public static string Hole(float radius, float x = 0, float y = 0) =>
        $"M{x - radius} {y}A{radius} {radius} 0 1 0 {x + radius} {y}A{radius} {radius} 0 1 0 {x - radius} {y}Z";

    /// <summary>A rectangle around a centre.</summary>
    public static string Block(float width, float height, float x = 0, float y = 0, float round = 0)
    {
        float left = x - width / 2, right = x + width / 2, top = y - height / 2, bottom = y + height / 2;
        return $"M{left + round} {top}H{right - round}Q{right} {top} {right} {top + round}V{bottom - round}"
            + $"Q{right} {bottom} {right - round} {bottom}H{left + round}Q{left} {bottom} {left} {bottom - round}"
            + $"V{top + round}Q{left} {top} {left + round} {top}Z";
    }

    /// <summary>Corners at equal angles, whose distances from the centre repeat the given ones: stars and gears.</summary>
    public static string Rosette(int repeats, params float[] radii)
    {
        // Five repeats of 100 and 40 give 10 corners, 36 degrees apart, by turns far and near: a
        // star with one point at the top.
        int count = repeats * radii.Length;
        var corners = Enumerable.Range(0, count).Select(i => Polar(i * 360f / count, radii[i % radii.Length]));
        return $"M{string.Join('L', corners.Select(corner => $"{corner.X:F2} {corner.Y:F2}"))}Z";
    }

    /// <summary>Returns one polygon for each contour.</summary>
    public static List<List<Vector2>> Flatten(string outline)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        using var steps = path.CreateRawIterator();
        List<List<Vector2>> contours = [];
        var points = new SKPoint[4];
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            // The first point is the end of the previous piece. Slots that a verb does not fill
            // may hold leftovers, which its branch below does not use.
            Vector2 a = Of(points[0]), b = Of(points[1]), c = Of(points[2]), d = Of(points[3]);
            float weight = verb == SKPathVerb.Conic ? steps.ConicWeight() : 1;
            // Close adds no corner, so users must join the last corner to the first, as Area does.
            // Quadratic curves take the conic branch with weight 1.
            if (verb == SKPathVerb.Move)
                contours.Add([a]);
            else if (verb == SKPathVerb.Line)
                contours[^1].Add(b);
            else if (verb != SKPathVerb.Close)
                contours[^1].AddRange(verb == SKPathVerb.Cubic
                    ? Steps(a, d).Select(t => Cubic(a, b, c, d, t))
                    : Steps(a, c).Select(t => Conic(a, b, c, weight, t)));
        }
        return contours;
    }

    /// <summary>Positive if the polygon runs clockwise.</summary>
    public static float Area(IReadOnlyList<Vector2> polygon) =>
        polygon.Select((a, i) => a.X * polygon[(i + 1) % polygon.Count].Y - a.Y * polygon[(i + 1) % polygon.Count].X).Sum() / 2;

    private static IEnumerable<float> Steps(Vector2 from, Vector2 to)
    {
        // Steps begin at 1, as the start is already in the contour, and finish exactly on the end
        // point. A quarter circle of radius 50 spans 70.7 and gets 10 steps; short curves get 4.
        int count = Math.Max(4, (int)(Vector2.Distance(from, to) / CurveStep));
        return Enumerable.Range(1, count).Select(step => (float)step / count);
    }

    private static Vector2 Of(SKPoint point) => new(point.X, point.Y);

    private static Vector2 Conic(Vector2 a, Vector2 b, Vector2 c, float weight, float t)
    {
        // Dividing by the sum lets a weighted curve follow a true circular arc; with weight 1 the
        // sum is 1 and this is a plain quadratic.
        float first = (1 - t) * (1 - t), second = 2 * t * (1 - t) * weight, third = t * t;
        return (a * first + b * second + c * third) / (first + second + third);
    }

    /// <summary>
    /// A cubic is the blend, by t, of the quadratics over its first three and its last three
    /// points.
    /// </summary>
    private static Vector2 Cubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        Vector2.Lerp(Conic(a, b, c, 1, t), Conic(b, c, d, 1, t), t);
}
