/*
 * Describes the shapes that the Drawing methods cache and paint. Each record gives its measures
 * through Size, Border and Spill, and draws itself with Skia into the area it is handed. The basic
 * shapes paint in white, since the colour comes with the pen call. Plates, bars and frames share
 * PlateShape.Outline, while HaloShape wraps another shape and blurs what that one draws.
 */
using SkiaSharp;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>The shape of everything: small round corners, and the lower right one cut off at 45 degrees.</summary>
public sealed record PlateShape(float Cut, float Round) : Shape
{
    /// <summary>
    /// The border must hold the whole rounded cut: cut 16 and round 8 give 16 + 4 = 20. It never
    /// falls below 1.
    /// </summary>
    public override Vector2 Border => new(Math.Max(Math.Max(1, Round), Cut + Round / 2));

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var path = Outline(area, Cut, Round);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(path, paint);
    }

    internal static SKPath Outline(SKRect area, float cut, float round)
    {
        // With a cut of 0 the third point is the lower right corner itself, so no fourth point is
        // needed there.
        List<SKPoint> corners = [new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom - cut)];
        if (cut > 0)
            corners.Add(new(area.Right - cut, area.Bottom));
        corners.Add(new(area.Left, area.Bottom));
        using var path = new SKPathBuilder();
        // Starting halfway up the left edge gives each corner, the first included, a straight line
        // to round off from.
        path.MoveTo(area.Left, area.MidY);
        for (int i = 0; i < corners.Count; i++)
            path.ArcTo(corners[i], corners[(i + 1) % corners.Count], round);
        path.Close();
        return path.Detach();
    }
}

/// <summary>A plate as low as a bar: it stretches only sideways.</summary>
public sealed record BarShape(float Height) : Shape
{
    public override Vector2 Size => new(0, Height);
    public override Vector2 Border => new(Height, 0);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var path = PlateShape.Outline(area, Height / 2, Math.Min(4, Height / 4));
        // The cut takes half the height and the rounding at most 4: a height of 32 gives 16 and 4,
        // a height of 8 gives 4 and 2.
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(path, paint);
    }
}

/// <summary>An outline around a plate; a negative gap puts it inside.</summary>
public sealed record FrameShape(float Width, float Cut, float Gap, float Round) : Shape
{
    /// <summary>
    /// Distance from the area's edge to the middle of the stroke. Gap 2 and width 4 give 4, so the
    /// stroke covers 2 to 6 outside the edge.
    /// </summary>
    private float Grow => Gap + Width / 2;

    public override Vector2 Border => new(Math.Max(Round, Cut + Round / 2) + Width);
    public override float Spill => Math.Max(0, Gap + Width);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        area.Inflate(Grow, Grow);
        // Moving a 45 degree cut outwards by g lengthens it by about .6 g, which keeps the gap
        // even along the diagonal. A square corner stays square.
        using var path = PlateShape.Outline(area, Cut == 0 ? 0 : Cut + Grow * .6f, Round + Grow);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, IsStroke = true, StrokeWidth = Width };
        canvas.DrawPath(path, paint);
    }
}

/// <summary>The soft shadow under windows and toasts.</summary>
public sealed record ShadowShape : Shape
{
    private const float Blur = 12;

    /// <summary>
    /// A Gaussian blur has all but faded out at three times its sigma, here 36.
    /// </summary>
    public override Vector2 Border => new(Blur * 3);
    public override float Spill => Blur * 3;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, MaskFilter = soft };
        canvas.DrawRoundRect(area, 8, 8, paint);
    }
}

/// <summary>A filled circle.</summary>
public sealed record DiscShape(float Radius) : Shape
{
    public override Vector2 Size => new(Radius * 2);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawOval(area, paint);
    }
}

/// <summary>A circle drawn with a line; the radius reaches the middle of the line.</summary>
public sealed record RingShape(float Radius, float Width) : Shape
{
    /// <summary>
    /// The stroke reaches half its width beyond the radius, and 1 more is left on each side: radius
    /// 10 and width 4 give 26.
    /// </summary>
    public override Vector2 Size => new(Radius * 2 + Width + 2);

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, IsStroke = true, StrokeWidth = Width };
        canvas.DrawCircle(area.MidX, area.MidY, Radius, paint);
    }
}

/// <summary>A blurred copy of another shape, drawn behind it.</summary>
public sealed record HaloShape(Shape Of, float Blur) : Shape
{
    public override Vector2 Size => Of.Size;
    public override float Spill => Blur * 3;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var soft = SKImageFilter.CreateBlur(Blur, Blur);
        using var paint = new SKPaint { ImageFilter = soft };
        // The layer collects all that the inner shape draws, and Restore then blurs it as one
        // image.
        canvas.SaveLayer(paint);
        Of.Draw(canvas, area);
        canvas.Restore();
    }
}
