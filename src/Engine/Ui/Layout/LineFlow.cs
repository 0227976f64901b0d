namespace Brakmoor.Engine.Ui;

/// <summary>
/// A row from the left or a column from the top. Across the line, a child with a fixed size is centred (row) or
/// left-aligned (column); any other fills the line. If space is short and no child grows, the longest child
/// shrinks.
/// </summary>
/// <param name="along">The axis of the line.</param>
/// <param name="pack">The alignment when there is spare space: 0 at the start, 1 at the end.</param>
/// <param name="isEven">Whether all children without a fixed size shrink alike, as far as a text can, before the longest does.</param>
internal sealed class LineFlow(int along, float pack = 0, bool isEven = false) : Flow
{
    public override float Measure(Box box, int axis)
    {
        float sum = 0, most = 0;
        int count = 0;
        foreach (var child in Of(box))
        {
            float size = child.Along(axis).PreferredLength;
            sum += size;
            most = Math.Max(most, size);
            count++;
        }
        return Padding(box, axis) + (axis == along ? sum + box.Gap * Math.Max(0, count - 1) : most);
    }

    public override void Place(Box box, int axis)
    {
        if (axis == along)
            PlaceAlong(box, axis);
        else
            PlaceAcross(box, axis);
    }

    private void PlaceAlong(Box box, int axis)
    {
        float spare = Inside(box, axis) + box.Gap, grow = 0, flexible = 0;
        Box? longest = null;
        foreach (var child in Of(box))
        {
            grow += child.Grow;
            spare -= box.Gap + (child.Grow > 0 ? 0 : child.Along(axis).PreferredLength);
            flexible += child.Along(axis).FitsContent ? child.Along(axis).PreferredLength : 0;
            if (longest == null || child.Along(axis).PreferredLength > longest.Along(axis).PreferredLength)
                longest = child;
        }

        float shrink = 1;
        if (isEven && grow == 0 && spare < 0 && flexible > 0)
        {
            shrink = Math.Max(1 + spare / flexible, TextLayout.MinShrink);
            spare += flexible * (1 - shrink);
        }

        int direction = axis == 0 ? 1 : -1;
        float at = axis == 0 ? box.Padding.Left : box.KnownSize.Y - box.Padding.Top;
        if (grow == 0 && spare > 0)
            at += spare * pack * direction;
        foreach (var child in Of(box))
        {
            float size = child.Along(axis).PreferredLength * (child.Along(axis).FitsContent ? shrink : 1);
            if (child.Grow > 0)
                size = Math.Max(0, spare * child.Grow / grow);
            else if (child == longest && spare < 0)
                size = Math.Max(0, size + spare);
            child.Place(axis == 0 ? at : at - size, size, axis);
            at += (size + box.Gap) * direction;
        }
    }

    private static void PlaceAcross(Box box, int axis)
    {
        float inside = Inside(box, axis), start = axis == 0 ? box.Padding.Left : box.Padding.Bottom;
        foreach (var child in Of(box))
        {
            float size = child.Along(axis) is { FitsContent: false } own ? own.Size : inside;
            child.Place(start + (axis == 0 ? 0 : (inside - size) / 2), size, axis);
        }
    }
}
