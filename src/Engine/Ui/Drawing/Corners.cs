/*
 * Holds the packed colours of a quad's corners, so that a gradient stays in place when the quad is
 * clipped: Part blends along the lower and upper edges with Mix, then between them.
 */
namespace Brakmoor.Engine.Ui;

/// <summary>The colours at the corners of a quad, as pixels.</summary>
internal readonly record struct Corners(uint LowerLeft, uint LowerRight, uint UpperRight, uint UpperLeft)
{
    /// <summary>The colours at the corners of a part of it.</summary>
    public Corners Part(float left, float bottom, float right, float top)
    {
        if (LowerLeft == LowerRight && LowerLeft == UpperLeft)
            return this;

        uint low0 = Mix(LowerLeft, LowerRight, left), low1 = Mix(LowerLeft, LowerRight, right);
        uint high0 = Mix(UpperLeft, UpperRight, left), high1 = Mix(UpperLeft, UpperRight, right);
        return new Corners(Mix(low0, high0, bottom), Mix(low1, high1, bottom), Mix(low1, high1, top), Mix(low0, high0, top));
    }

    public static uint Mix(uint a, uint b, float part)
    {
        if (a == b)
            return a;

        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            // Blends one byte at a time, rounding to nearest: 0 and 255 at .5 give 128. The part
            // must stay within 0 to 1, or a byte spills into its neighbour.
            float from = a >> shift & 255, to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * part + .5f) << shift;
        }
        return mixed;
    }
}
