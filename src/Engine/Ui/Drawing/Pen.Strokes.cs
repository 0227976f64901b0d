/*
 * Builds lines from quads between neighbouring points. Stroke splits each segment into a solid
 * middle and two fading edges, SideAt gives the direction across the line at each point, and Band
 * clips each strip and adds it to the batch.
 */
namespace Brakmoor.Engine.Ui;

// Lines in any direction.
public sealed partial class Pen
{
    /// <summary>A line through points, with soft edges.</summary>
    /// <param name="length">It ends after this many reference units.</param>
    public void Stroke(ReadOnlySpan<Vector2> points, float thickness, Colour colour, float length = float.PositiveInfinity)
    {
        float half = thickness * Scale / 2;
        uint solid = Pixel(colour);
        for (int i = 1; i < points.Length && length > 0; i++)
        {
            float whole = Vector2.Distance(points[i - 1], points[i]);
            // Repeated points have no direction, and would cause a division by zero below.
            if (whole == 0)
                continue;

            var from = (At: ToPixels(points[i - 1]), Side: SideAt(points, i - 1));
            // With 30 units left and segments of 20, the first is drawn whole and the second ends
            // halfway.
            var to = (At: ToPixels(Vector2.Lerp(points[i - 1], points[i], Math.Min(1, length / whole))), Side: SideAt(points, i));
            Band(from, to, (-half - .5f, 0), (-half + .5f, solid));
            Band(from, to, (-half + .5f, solid), (half - .5f, solid));
            Band(from, to, (half - .5f, solid), (half + .5f, 0));
            length -= whole;
        }
    }

    // The normal at a point, averaged so that adjacent segments join.
    private static Vector2 SideAt(ReadOnlySpan<Vector2> points, int index)
    {
        var before = points[index] - points[Math.Max(0, index - 1)];
        var after = points[Math.Min(points.Length - 1, index + 1)] - points[index];
        var along = (before.Normalized() + after.Normalized()).Normalized();
        return new Vector2(-along.Y, along.X);
    }

    private void Band(
        (Vector2 At, Vector2 Side) from, (Vector2 At, Vector2 Side) to, (float Away, uint Pixel) right, (float Away, uint Pixel) left)
    {
        var white = new Vector2(Atlas.White.X, Atlas.White.Y);
        // The corners go round the outline in order, because the cutter treats successive vertices
        // as edges.
        _cutter.Begin(
        [
            new(from.At + from.Side * right.Away, white, right.Pixel, Grey),
            new(to.At + to.Side * right.Away, white, right.Pixel, Grey),
            new(to.At + to.Side * left.Away, white, left.Pixel, Grey),
            new(from.At + from.Side * left.Away, white, left.Pixel, Grey),
        ]);
        // The clip is in screen pixels, so rotated or scaled elements must be transformed before
        // the cut.
        if (!_isAligned)
            _cutter.Transform(_alignedToScreen);
        _cutter.Cut(_view.Clip);
        _cutter.AddTo(_batch, default);
    }
}
