/*
 * Turns solids into flat polygons and lines. Draw makes a scene, and build fills three lists of
 * deferred drawing actions through calls such as Box, House and Beam. Points pass through the
 * current frame as they are added, so a later Group does not move them. Draw then runs ground,
 * shadows and solids in that order, which puts the shadows over the ground and under the solids;
 * within a list, later additions cover earlier ones.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>
/// Draws simple solids from above, lit from the left, with their shadows. x runs to the lower right, y to the lower left and z up.
/// There is no depth test: add what is at the back first.
/// </summary>
internal sealed class Diorama(Sketch sketch)
{
    public static readonly Colour Lamp = new(0xFFD27A), Shadow = new(0x101C38);

    /// <summary>
    /// A step along ToViewer leaves a projected point where it is, as .87 * .5 - .5 * .87 = 0.
    /// Change it together with Project, or Face will drop the wrong faces.
    /// </summary>
    private static readonly Vector3 ToSun = new(-.82f, .16f, .55f), ToViewer = new(0, .87f, .5f);

    private readonly List<Action> _ground = [], _shadows = [], _solids = [];
    private Matrix4x4 _place = Matrix4x4.CreateRotationZ(30 * MathX.Deg2Rad);

    public static void Draw(Sketch sketch, Vector2 foot, float scale, Action<Diorama> build, float reach = 460)
    {
        var diorama = new Diorama(sketch);
        build(diorama);
        using var _ = sketch.At(foot.X, foot.Y, scale);
        diorama._ground.ForEach(draw => draw());
        // One layer for all shadows keeps overlaps from getting darker. The reach counts in scene
        // units around the foot, before scaling, and has to cover the longest shadow.
        sketch.Layer(.42f, default, reach, () => diorama._shadows.ForEach(draw => draw()));
        diorama._solids.ForEach(draw => draw());
    }

    /// <summary>
    /// Corner 0 lies at y - radius and equal counts give equal angles, so Solid can pair two rings
    /// by index.
    /// </summary>
    public static Vector3[] Ring(float x, float y, float z, float radius, int corners = 32) =>
        [.. Enumerable.Range(0, corners).Select(i => new Vector3(new Vector2(x, y) + Outlines.Polar(i * 360f / corners, radius), z))];

    /// <summary>Builds in a moved and turned frame.</summary>
    public void Group(Vector3 at, float degrees, Action build)
    {
        var outer = _place;
        // With row vectors the leftmost matrix acts first: turn, then move, then the outer frame.
        _place = Matrix4x4.CreateRotationZ(degrees * MathX.Deg2Rad) * Matrix4x4.CreateTranslation(at) * outer;
        build();
        _place = outer;
    }

    /// <summary>A convex solid between two outlines with the same number of corners.</summary>
    public void Solid(Vector3[] from, Vector3[] to, Colour sides, Colour? ends = null)
    {
        // Corners are paired by index, so both outlines must start at the same corner and run the
        // same way round. Either way will do, as Face turns each normal away from the centre.
        Vector3[] a = Placed(from), b = Placed(to);
        var centre = Centre([.. a, .. b]);
        for (int i = 0; i < a.Length; i++)
            Face([a[i], a[(i + 1) % a.Length], b[(i + 1) % a.Length], b[i]], centre, sides);
        Face(a, centre, ends ?? sides);
        Face(b, centre, ends ?? sides);
    }

    /// <summary>x, y and z are the centre of its base.</summary>
    public void Box(float x, float y, float z, float width, float depth, float height, Colour colour, Colour? top = null)
    {
        Vector3[] At(float level) =>
        [
            new(x - width / 2, y - depth / 2, level), new(x + width / 2, y - depth / 2, level),
            new(x + width / 2, y + depth / 2, level), new(x - width / 2, y + depth / 2, level),
        ];
        Solid(At(z), At(z + height), colour, top);
    }

    /// <summary>Walls under a gabled roof whose ridge runs along x.</summary>
    public void House(float x, float y, float width, float depth, float height, Colour walls, Colour roof)
    {
        // A house 100 deep with walls 60 high has its ridge at 102. The roof overhangs the walls
        // by 4.
        float ridge = height + depth * .42f, eave = depth / 2 + 4, end = width / 2 + 4;
        Vector3[] Gable(float at) =>
        [
            new(at, y - depth / 2, 0), new(at, y + depth / 2, 0), new(at, y + depth / 2, height), new(at, y, ridge),
            new(at, y - depth / 2, height),
        ];
        Vector3[] Slope(float at, float side) =>
            [new(at, y, ridge), new(at, y, ridge + 3), new(at, y + side * eave, height), new(at, y + side * eave, height - 3)];

        // Walls, far slope, near slope: this is back to front as long as the frame leaves +y
        // towards the viewer.
        Solid(Gable(x - width / 2), Gable(x + width / 2), walls);
        Solid(Slope(x - end, -1), Slope(x + end, -1), roof);
        Solid(Slope(x - end, 1), Slope(x + end, 1), roof);
        for (float seam = x - end + 9; seam < x + end - 4; seam += 9)
            Wire(Shadow.Fade(.2f), 1, new(seam, y, ridge + 3), new(seam, y + eave, height));
    }

    public void Tower(float x, float y, float z, float radius, float topRadius, float height, Colour colour, Colour? top = null,
        int sides = 16) =>
        Solid(Ring(x, y, z, radius, sides), Ring(x, y, z + height, topRadius, sides), colour, top);

    /// <summary>A cylinder that lies along y.</summary>
    public void Roller(float x, float y, float z, float radius, float length, Colour colour, Colour ends)
    {
        // The ring is built with z in place of y and then stood up. Its lowest corner is at z -
        // radius, so z = radius rests the roller on the ground.
        Vector3[] End(float at) => [.. Ring(x, z, 0, radius, 10).Select(point => new Vector3(point.X, at, point.Y))];
        Solid(End(y - length / 2), End(y + length / 2), colour, ends);
    }

    /// <summary>A thick line that casts a shadow.</summary>
    public void Beam(Colour colour, float width, params Vector3[] points)
    {
        var placed = Placed(points);
        _shadows.Add(() => sketch.Line(placed.Select(ShadowOf), Shadow, width * .8f));
        _solids.Add(() => sketch.Line(placed.Select(Project), MoorLand.Lit(colour, .25f), width));
        _solids.Add(() => sketch.Line(placed.Select(point => Project(point) - new Vector2(width / 5)), MoorLand.Lit(colour, .85f),
            width / 2));
    }

    /// <summary>A lattice girder between two parallel chords.</summary>
    public void Truss(Colour colour, Vector3 from, Vector3 to, Vector3 apart, int bays)
    {
        // The zigzag changes chords at each bay: with 4 bays, points 1 and 3 lie on the second
        // chord. It needs at least one bay, as the step divides by the count.
        Beam(colour, 2, [.. Enumerable.Range(0, bays + 1).Select(i => Vector3.Lerp(from, to, i / (float)bays) + apart * (i % 2))]);
        Beam(colour, 3.4f, from, to);
        Beam(colour, 3.4f, from + apart, to + apart);
    }

    /// <summary>A line without shading or shadow.</summary>
    public void Wire(Colour colour, float width, params Vector3[] points)
    {
        var placed = Placed(points);
        _solids.Add(() => sketch.Line(placed.Select(Project), colour, width));
    }

    /// <summary>A polygon without shading or shadow.</summary>
    public void Pane(Colour colour, params Vector3[] corners)
    {
        // Unlike Face, this does not test which way the polygon faces, so a pane on a wall turned
        // away still shows. Add it after the wall it lies on.
        var placed = Placed(corners);
        _solids.Add(() => sketch.Fill(placed.Select(Project), colour));
    }

    /// <summary>A lit opening in a wall that faces +y.</summary>
    public void FrontWindow(float x, float y, float z, float width, float height, Colour? light = null)
    {
        Glow(new(x, y, z + height / 2), Math.Max(width, height) * 1.7f, (light ?? Hue.Ember).Fade(.45f));
        Pane(light ?? Lamp, new(x - width / 2, y, z), new(x + width / 2, y, z), new(x + width / 2, y, z + height),
            new(x - width / 2, y, z + height));
    }

    /// <summary>A lit opening in a wall that faces +x.</summary>
    public void SideWindow(float x, float y, float z, float width, float height, Colour? light = null) =>
        Group(new(x, y, 0), -90, () => FrontWindow(0, 0, z, width, height, light));

    public void Glow(Vector3 at, float radius, Colour colour) => Flat(at, flat => flat.Glow(0, 0, radius, colour));

    /// <summary>Flat drawing with its origin at a point of the scene.</summary>
    public void Flat(Vector3 at, Action<Sketch> draw) => _solids.Add(Anchored(at, draw));

    /// <summary>The same below all shadows.</summary>
    public void OnGround(float x, float y, Action<Sketch> draw) => _ground.Add(Anchored(new(x, y, 0), draw));

    /// <summary>
    /// Depth is dropped: (10, 20, 30) lands at (10, 20 * .5 - 30 * .87) = (10, -16.1).
    /// </summary>
    private static Vector2 Project(Vector3 point) => new(point.X, point.Y * .5f - point.Z * .87f);

    /// <summary>
    /// Points at z = 0 keep their place, so a shadow meets the base of its solid. The shift is
    /// along the scene's axes, after any group's turn, so all shadows fall the same way.
    /// </summary>
    private static Vector2 ShadowOf(Vector3 point) => Project(new(point.X + point.Z * .95f, point.Y + point.Z * .42f, 0));

    private static Vector3 Centre(Vector3[] points) => points.Aggregate(Vector3.Add) / points.Length;

    private Vector3[] Placed(Vector3[] points) => [.. points.Select(point => Vector3.Transform(point, _place))];

    private Action Anchored(Vector3 at, Action<Sketch> draw)
    {
        // Only the origin is placed, and at once; the drawing itself is neither turned nor
        // foreshortened.
        var origin = Project(Vector3.Transform(at, _place));
        return () =>
        {
            using var _ = sketch.At(origin.X, origin.Y);
            draw(sketch);
        };
    }

    private void Face(Vector3[] corners, Vector3 inside, Colour colour)
    {
        // The summed cross products give a normal for any number of corners. Its sign depends on
        // the direction of the outline, so the test below turns it away from the solid's centre.
        var normal = corners.Select((corner, i) => Vector3.Cross(corner, corners[(i + 1) % corners.Length])).Aggregate(Vector3.Add)
            .Normalized();
        if (Vector3.Dot(normal, Centre(corners) - inside) < 0)
            normal = -normal;

        // Faces turned from the viewer cast shadows too, so this comes before the return.
        _shadows.Add(() => sketch.Fill(corners.Select(ShadowOf), Shadow));
        if (Vector3.Dot(normal, ToViewer) <= 0)
            return;

        // A level top gets .2 + .55 * .95 = .72 of the light; a face towards +x comes to -.58 and
        // is clamped to 0.
        var lit = MoorLand.Lit(colour, MathX.Clamp01(.2f + Vector3.Dot(normal, ToSun) * .95f));
        Vector2[] outline = [.. corners.Select(Project)];
        _solids.Add(() => sketch.Line([.. outline, outline[0]], lit, .7f));   // closes the seams between faces
        _solids.Add(() => sketch.Shade(outline, lit, lit.Darker(MathF.Abs(normal.Z) < .4f ? .2f : .05f)));
    }
}
