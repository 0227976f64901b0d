/*
 * Paints white, to be tinted, over the canvas's entire current clip; the given area is not used.
 */
using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>A plain rectangle of any size.</summary>
internal sealed record SolidShape : Shape
{
    public static readonly SolidShape Instance = new();

    public override Vector2 Border => Vector2.One;

    public override void Draw(SKCanvas canvas, SKRect area) => canvas.DrawColor(SKColors.White);
}
