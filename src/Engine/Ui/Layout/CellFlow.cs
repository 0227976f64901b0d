namespace Brakmoor.Engine.Ui;

/// <summary>Cells of one size from the top left, as many in a row as fit.</summary>
internal sealed class CellFlow(Vector2 cell) : Flow
{
    public override float Measure(Box box, int axis)
    {
        if (axis == 0)
            return float.NaN;

        int columns = Columns(box), rows = (Count(box) + columns - 1) / columns;
        return Padding(box, axis) + Math.Max(0, rows * (cell.Y + box.Gap) - box.Gap);
    }

    public override void Place(Box box, int axis)
    {
        int columns = Columns(box), index = 0;
        foreach (var child in Of(box))
        {
            var (row, column) = Math.DivRem(index++, columns);
            float at = axis == 0
                ? box.Padding.Left + column * (cell.X + box.Gap)
                : box.KnownSize.Y - box.Padding.Top - cell.Y - row * (cell.Y + box.Gap);
            child.Place(at, cell[axis], axis);
        }
    }

    private int Columns(Box box) => Math.Max(1, (int)((Inside(box, 0) + box.Gap + .01f) / (cell.X + box.Gap)));
}
