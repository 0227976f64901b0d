using SkiaSharp;

namespace Brakmoor.Client.App;

/// <summary>The shapes on the loading screen's poster. Each has its origin at its base; y points down.</summary>
internal static class Silhouettes
{
    private const string PineOutline = "M0 -100L11 -70H6L18 -42H10L25 -12H3V0H-3V-12H-25L-10 -42H-18L-6 -70H-11Z";

    private const string Shed = "M-150 0V-44L-96 -70L-42 -44V-30H10V0ZM-64 -50V-112H-54V-46Z";
    private const string WaterTower = "M34 -88V-128L60 -144L86 -128V-88Z";
    private const string TowerLegs = "M42 -88L32 0M78 -88L88 0M42 -88L83 -46H37L78 -88M37 -46L88 0M83 -46L32 0";

    private const string Body = """
        M-206 -92L-200 -120L-92 -140L-52 -192H62L84 -150H186L200 -134V-100L186 -92L168 -122H84L58 -62H-56L-84 -116H-160L-182 -80H-206Z
        M-70 -142L-42 -180H-4V-142ZM8 -142V-180H52L68 -142Z
        """;

    private const string Weapons = """
        M-24 -192V-206H44V-192ZM-50 -204L-60 -224L-44 -252H52L72 -236V-204Z
        M-50 -240H-120V-236H-196V-241H-226V-219H-196V-224H-120V-218H-50Z
        M96 -196L84 -240L178 -264L190 -220ZM124 -150V-210H146V-150Z
        """;

    private const string Struts = "M-122 -56L-60 -84M-122 -56L-104 -124M126 -56L62 -84M126 -56L110 -128M-200 -86L-222 -92V-116H-200";
    private const string Aerial = "M48 -250Q52 -300 70 -338";
    private const string Lights = "M-203 -103L-201 -115L-178 -119V-106ZM-38 -232H0V-226H-38Z";

    private const string Pole = "M-4 0V-270H4V0ZM-20 0L-12 -22H12L20 0Z";
    private const string Cloth = "M4 -264C40 -278 66 -246 122 -258L98 -226L120 -196C70 -184 42 -214 4 -200Z";

    public static void Pine(SKCanvas canvas, SKPaint paint, SKPoint foot, float height)
    {
        using var _ = Stand(canvas, foot, scale: height / 100);
        Fill(canvas, paint, PineOutline);
    }

    public static void Mill(SKCanvas canvas, SKPaint paint, SKPoint foot)
    {
        using var _ = Stand(canvas, foot);
        Fill(canvas, paint, Shed + WaterTower);
        Stroke(canvas, paint, TowerLegs, width: 3);
    }

    /// <summary>The vehicle faces left.</summary>
    public static void Vehicle(SKCanvas canvas, SKPaint paint, SKPoint foot, SKColor lights)
    {
        using var _ = Stand(canvas, foot, degrees: -2);
        Fill(canvas, paint, Body, SKPathFillType.EvenOdd);
        foreach (string part in Weapons.Split('Z', StringSplitOptions.RemoveEmptyEntries))
            Fill(canvas, paint, part + 'Z');
        Stroke(canvas, paint, Struts, width: 9);
        Stroke(canvas, paint, Aerial, width: 2.5f);
        Wheel(canvas, paint, new SKPoint(-122, -54));
        Wheel(canvas, paint, new SKPoint(126, -56));

        using var lit = new SKPaint { IsAntialias = true, Color = lights };
        Fill(canvas, lit, Lights);
    }

    public static void Flag(SKCanvas canvas, SKPaint paint, SKPoint foot, SKColor cloth)
    {
        using var _ = Stand(canvas, foot);
        using var dyed = new SKPaint { IsAntialias = true, Color = cloth };
        Fill(canvas, dyed, Cloth);
        Fill(canvas, paint, Pole);
    }

    public static void Polygon(SKCanvas canvas, SKPaint paint, SKPoint[] corners) =>
        Fill(canvas, paint, $"M{string.Join(' ', corners.Select(corner => $"{corner.X} {corner.Y}"))}Z");

    private static void Wheel(SKCanvas canvas, SKPaint paint, SKPoint hub)
    {
        const int treads = 20;
        using var _ = Stand(canvas, hub);
        canvas.DrawCircle(0, 0, 50, paint);
        for (int tread = 0; tread < treads; tread++)
        {
            canvas.DrawRect(-5, -55, 10, 10, paint);
            canvas.RotateDegrees(360f / treads);
        }
    }

    private static SKAutoCanvasRestore Stand(SKCanvas canvas, SKPoint foot, float scale = 1, float degrees = 0)
    {
        var restore = new SKAutoCanvasRestore(canvas);
        canvas.Translate(foot);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        return restore;
    }

    private static void Fill(SKCanvas canvas, SKPaint paint, string outline, SKPathFillType rule = SKPathFillType.Winding)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        path.FillType = rule;
        canvas.DrawPath(path, paint);
    }

    private static void Stroke(SKCanvas canvas, SKPaint paint, string lines, float width)
    {
        using var pen = new SKPaint { IsAntialias = true, Color = paint.Color, IsStroke = true, StrokeWidth = width };
        Fill(canvas, pen, lines);
    }
}
