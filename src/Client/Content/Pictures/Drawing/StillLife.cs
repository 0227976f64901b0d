using SkiaSharp;

namespace Brakmoor.Client.Content;

/// <summary>
/// Paints things cut from thick plate, lit from the upper left. X points right, y down, z at the viewer. Outlines lie in the
/// plane z = 0 of the current place. There is no depth buffer: paint from back to front.
/// </summary>
internal sealed class StillLife
{
    private const float EyeDistance = 1700, Contour = 4.5f;

    private static readonly Vector3 Light = new Vector3(-.5f, -.62f, .6f).Normalized();
    private static readonly Colour Shadow = new(0x342C54), Sunlight = new(0xFFF6DC), Night = new(0x0D0C16);

    private readonly SKCanvas _canvas;
    private readonly SKPaint _paint;
    private Matrix4x4 _pose;

    private StillLife(SKCanvas canvas, SKPaint paint, Vector2 size)
    {
        _canvas = canvas;
        _paint = paint;
        _pose = Matrix4x4.CreateTranslation(-size.X / 2, -size.Y / 2, 0);
    }

    /// <summary>Whether the viewer sees the front of the current plane.</summary>
    public bool IsFacing => Faces(Normal, _pose.Translation);

    private Vector3 Normal => Vector3.TransformNormal(Vector3.UnitZ, _pose).Normalized();
    private float Scale => Vector3.TransformNormal(Vector3.UnitX, _pose).Length();

    /// <summary>A picture that is painted from its upper left corner, in the units of its size.</summary>
    public static Sprite Picture(string name, Vector2 size, Action<StillLife> paint) => new(name, size, (canvas, area) =>
    {
        using var brush = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        canvas.SaveLayer(area, null);
        canvas.ClipRect(area);
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(area.Width / size.X, area.Height / size.Y);
        paint(new StillLife(canvas, brush, size));
        canvas.Restore();
    });

    public static Colour Darker(Colour colour, float part) => Colour.Mix(colour, colour * Shadow, part);

    public static Colour Lighter(Colour colour, float part) => Colour.Mix(colour, Sunlight with { Alpha = colour.Alpha }, part);

    /// <summary>Moves the place until it is disposed. In degrees: yaw 90 turns the plane to the right, pitch 90 upwards.</summary>
    public Place At(float x = 0, float y = 0, float z = 0, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1) => Enter(
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationZ(roll * MathX.Deg2Rad) * Matrix4x4.CreateRotationX(pitch * MathX.Deg2Rad)
        * Matrix4x4.CreateRotationY(yaw * MathX.Deg2Rad) * Matrix4x4.CreateTranslation(x, y, z) * _pose);

    /// <summary>The floor at a point of the picture, seen from above and from the right.</summary>
    public Place Floor(float x, float y, float scale = 1, float yaw = -24) => Enter(
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * MathX.Deg2Rad) * Matrix4x4.CreateRotationX(-21 * MathX.Deg2Rad)
        * Matrix4x4.CreateTranslation(x, y, 0) * _pose);

    /// <summary>A place whose plane faces the viewer.</summary>
    public Place Upright(float x = 0, float y = 0, float z = 0, float roll = 0, float scale = 1) => Enter(
        Matrix4x4.CreateScale(scale * Scale) * Matrix4x4.CreateRotationZ(roll * MathX.Deg2Rad)
        * Matrix4x4.CreateTranslation(Vector3.Transform(new Vector3(x, y, z), _pose)));

    /// <summary>Keeps what is painted inside of an outline.</summary>
    public Place Inside(string outline)
    {
        var place = Enter(_pose);
        using var path = SKPath.ParseSvgPathData(outline);
        path.Transform(Projection());
        _canvas.ClipPath(path, antialias: true);
        return place;
    }

    /// <summary>Paint on the plane, in the light that falls on it.</summary>
    public void Fill(string outline, Colour colour) => Flat(outline, Lit(colour, Normal), 0);

    public void Line(string lines, Colour colour, float width) => Flat(lines, Lit(colour, Normal), width);

    /// <summary>Paint with a dark line around it.</summary>
    public void Patch(string outline, Colour colour, float width = 6)
    {
        Line(outline, ContourOf(colour), width);
        Fill(outline, colour);
    }

    /// <summary>Shines by itself; with a width it is a line.</summary>
    public void Glow(string outline, Colour colour, float width = 0) => Flat(outline, colour, width);

    /// <summary>Shines by itself, and passes from one colour at a height to another one at another height.</summary>
    public void Blend(string outline, (float Y, Colour Colour) from, (float Y, Colour Colour) to)
    {
        using var shader = Gradient(new(0, from.Y), new(0, to.Y), from.Colour, to.Colour);
        Flat(outline, Colour.White, 0, shader);
    }

    /// <summary>A plate that stands out from the plane, if the plane can be seen.</summary>
    public void Relief(string outline, float height, Colour colour)
    {
        if (!IsFacing)
            return;

        using (At(z: height))
            Slab(outline, height, colour);
    }

    /// <summary>A solid that stands on the floor, given by the outline of its top.</summary>
    public void Pillar(string top, float height, Colour colour, float taper = 1)
    {
        using (At(y: -height, pitch: 90))
            Slab(top, height, colour, taper);
    }

    /// <summary>A solid that reaches back from the plane.</summary>
    /// <param name="taper">The size of its back, as a part of its front.</param>
    public void Slab(string outline, float depth, Colour colour, float taper = 1)
    {
        var contours = Outlines.Flatten(outline);
        var walls = WallsOf(contours, depth, taper);
        var (capZ, capSize, capNormal) = IsFacing ? (0f, 1f, Normal) : (-depth, taper, -Normal);
        bool showsCap = Faces(capNormal, ToView(default, capZ));
        List<Vector2[]> cap = showsCap ? [.. contours.Select(it => it.Select(at => Project(ToView(at * capSize, capZ))).ToArray())] : [];
        using var body = PathOf([cap, .. walls.Select(wall => (List<Vector2[]>)[wall.Corners])]);

        CastShadow(body, Math.Min(7, 2 + depth * Scale / 3));
        Draw(body, ContourOf(colour), Contour);
        Draw(body, colour);
        foreach (var (corners, normal, _) in walls)
        {
            var lit = Lit(colour, normal);
            using var wall = PathOf([[corners]]);
            using var shader = depth < 30 ? null : Gradient(corners[0], FootOf(corners), lit, Darker(lit, .3f));
            Draw(wall, lit, shader: shader);
            Draw(wall, lit, 1, shader);
        }
        if (showsCap)
            DrawCap(cap, Lit(colour, capNormal));
    }

    /// <summary>A coat of paint on the walls of a pillar with this outline, between two heights.</summary>
    public void Band(string outline, float from, float to, Colour colour)
    {
        using var _ = At(y: -to, pitch: 90);
        using var band = PathOf([.. WallsOf(Outlines.Flatten(outline), to - from, 1).Select(wall => (List<Vector2[]>)[wall.Corners])]);
        Draw(band, colour);
    }

    private static Colour ContourOf(Colour colour) => Colour.Mix(Darker(colour, .9f), Night, .5f);

    private static Colour Lit(Colour colour, Vector3 normal)
    {
        float light = Vector3.Dot(normal, Light) - Light.Z;
        return light < 0 ? Darker(colour, Math.Min(.85f, -light * .66f)) : Lighter(colour, light * .8f);
    }

    private static bool Faces(Vector3 normal, Vector3 point) => Vector3.Dot(normal, Vector3.UnitZ * EyeDistance - point) > 0;

    private static Vector2 Project(Vector3 point) => new Vector2(point.X, point.Y) / (1 - point.Z / EyeDistance);

    private static SKShader Gradient(Vector2 start, Vector2 end, Colour from, Colour to) =>
        SKShader.CreateLinearGradient(new(start.X, start.Y), new(end.X, end.Y), [from.ToSkia(), to.ToSkia()], SKShaderTileMode.Clamp);

    // Square to the wall's upper edge, so that the shades of neighbouring walls meet.
    private static Vector2 FootOf(Vector2[] wall)
    {
        Vector2 along = (wall[1] - wall[0]).Normalized(), down = wall[3] - wall[0];
        return wall[0] + down - along * Vector2.Dot(down, along);
    }

    // All shapes are made to run the same way, so that they add up instead of cutting holes.
    private static SKPath PathOf(List<List<Vector2[]>> shapes)
    {
        using var path = new SKPathBuilder();
        foreach (var shape in shapes)
        {
            bool isReversed = shape.Sum(Outlines.Area) < 0;
            foreach (var polygon in shape)
                path.AddPoly([.. (isReversed ? Enumerable.Reverse(polygon) : polygon).Select(at => new SKPoint(at.X, at.Y))]);
        }
        return path.Detach();
    }

    private Place Enter(Matrix4x4 pose)
    {
        var place = new Place(this, _pose, _canvas.Save());
        _pose = pose;
        return place;
    }

    private Vector3 ToView(Vector2 point, float z) => Vector3.Transform(new Vector3(point, z), _pose);

    private SKMatrix Projection() => new(
        _pose.M11, _pose.M21, _pose.M41, _pose.M12, _pose.M22, _pose.M42,
        -_pose.M13 / EyeDistance, -_pose.M23 / EyeDistance, 1 - _pose.M43 / EyeDistance);

    private List<(Vector2[] Corners, Vector3 Normal, float Depth)> WallsOf(List<List<Vector2>> contours, float depth, float taper)
    {
        float turn = Math.Sign(contours.Sum(Outlines.Area));
        List<(Vector2[] Corners, Vector3 Normal, float Depth)> walls = [];
        foreach (var (from, to) in contours.SelectMany(contour => contour.Zip([.. contour.Skip(1), contour[0]])))
        {
            if (Vector2.Distance(from, to) < .01f)
                continue;

            Vector3[] corners = [ToView(from, 0), ToView(to, 0), ToView(to * taper, -depth), ToView(from * taper, -depth)];
            var normal = Vector3.Cross(corners[3] - corners[0], corners[1] - corners[0]).Normalized() * turn;
            if (Faces(normal, corners[0]))
                walls.Add(([.. corners.Select(Project)], normal, corners[0].Z + corners[1].Z));
        }
        return [.. walls.OrderBy(wall => wall.Depth)];
    }

    private void CastShadow(SKPath body, float drop)
    {
        using var _ = new SKAutoCanvasRestore(_canvas);
        _canvas.Translate(drop * .4f, drop);
        _paint.BlendMode = SKBlendMode.SrcATop;
        Draw(body, Night.Fade(.3f));
        _paint.BlendMode = SKBlendMode.SrcOver;
    }

    private void DrawCap(List<Vector2[]> contours, Colour colour)
    {
        using var _ = new SKAutoCanvasRestore(_canvas);
        using var cap = PathOf([contours]);
        Vector2 start = new(cap.Bounds.Left, cap.Bounds.Top), end = new(cap.Bounds.Right, cap.Bounds.Bottom);
        using var sheen = Gradient(start, end, Lighter(colour, .16f), Darker(colour, .16f));
        using var rim = Gradient(start, end, Lighter(colour, .6f), Lighter(colour, .2f));
        Draw(cap, colour, shader: sheen);
        _canvas.ClipPath(cap, antialias: true);
        Draw(cap, colour, 3.5f, rim);
    }

    private void Flat(string outline, Colour colour, float width, SKShader? shader = null)
    {
        if (!IsFacing)
            return;

        using var _ = new SKAutoCanvasRestore(_canvas);
        using var path = SKPath.ParseSvgPathData(outline);
        _canvas.Concat(Projection());
        Draw(path, colour, width, shader);
    }

    private void Draw(SKPath path, Colour colour, float width = 0, SKShader? shader = null)
    {
        _paint.Color = colour.ToSkia();
        _paint.IsStroke = width > 0;
        _paint.StrokeWidth = width;
        _paint.Shader = shader;
        _canvas.DrawPath(path, _paint);
        _paint.Shader = null;
    }

    /// <summary>Restores the previous place.</summary>
    public readonly struct Place(StillLife owner, Matrix4x4 pose, int saves) : IDisposable
    {
        public void Dispose()
        {
            owner._pose = pose;
            owner._canvas.RestoreToCount(saves);
        }
    }
}
