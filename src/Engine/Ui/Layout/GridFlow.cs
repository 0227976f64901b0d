/*
 * Children fill rows in order, with the running index giving column and row. Place divides the
 * inner width evenly, whatever the children prefer, but takes heights from them through RowHeight.
 * It reads the box's known size, which must therefore be set first.
 */
namespace Brakmoor.Engine.Ui;

/// <summary>Rows of equally wide cells, from the top left. A row is as high as its highest child.</summary>
internal sealed class GridFlow(int columns) : Flow
{
    public override float Measure(Box box, int axis)
    {
        // Starts one gap short because each row adds one; without children, the height gets it
        // back and is the padding alone.
        float size = Padding(box, axis) - box.Gap, line = 0;
        int index = 0;
        foreach (var child in Of(box))
        {
            if (axis == 0)
            {
                line = Math.Max(line, child.Along(axis).PreferredLength);
                continue;
            }
            if (index++ % columns == 0)
            {
                size += line + box.Gap;
                line = 0;
            }
            line = Math.Max(line, child.Along(axis).PreferredLength);
        }
        return axis == 0 ? size + columns * (line + box.Gap) : size + line + (index > 0 ? 0 : box.Gap);
    }

    public override void Place(Box box, int axis)
    {
        // With 320 inside, a gap of 10 and 3 columns, a cell is 330 / 3 - 10 = 100 wide.
        float width = (Inside(box, 0) + box.Gap) / columns - box.Gap, top = box.KnownSize.Y - box.Padding.Top;
        int index = 0;
        foreach (var child in Of(box))
        {
            int column = index++ % columns;
            if (axis == 0)
            {
                child.Place(box.Padding.Left + column * (width + box.Gap), width, axis);
                continue;
            }
            // The index is already one ahead: at the fourth child of 3 columns it is 4, so the row
            // above starts at 4 - 1 - 3 = 0.
            if (column == 0 && index > 1)
                top -= RowHeight(box, index - 1 - columns) + box.Gap;
            float height = RowHeight(box, index - 1 - column);
            child.Place(top - height, height, axis);
        }
    }

    private float RowHeight(Box box, int first)
    {
        float height = 0;
        int index = 0;
        foreach (var child in Of(box))
        {
            if (index >= first && index < first + columns)
                height = Math.Max(height, child.Along(1).PreferredLength);
            index++;
        }
        return height;
    }
}
