/*
 * Sets the children's centres on a circle round the middle of the whole box, one angle step apart.
 */
namespace Brakmoor.Engine.Ui;

/// <summary>Around the middle of the box, each child in its own size.</summary>
internal sealed class RingFlow(float radius, float start, float? step) : Flow
{
    public override float Measure(Box box, int axis)
    {
        float largest = 0;
        foreach (var child in Of(box))
            largest = Math.Max(largest, child.Along(axis).PreferredLength);
        // Half of the largest child can protrude at each end of the diameter.
        return Padding(box, axis) + radius * 2 + largest;
    }

    public override void Place(Box box, int axis)
    {
        // Four children from 90 degrees land at the top, left, bottom and right.
        float angle = start, between = step ?? 360f / Count(box);
        foreach (var child in Of(box))
        {
            var (up, right) = MathF.SinCos(float.DegreesToRadians(angle));
            float size = child.Along(axis).PreferredLength;
            child.Place((box.KnownSize[axis] - size) / 2 + radius * (axis == 0 ? right : up), size, axis);
            angle += between;
        }
    }
}
