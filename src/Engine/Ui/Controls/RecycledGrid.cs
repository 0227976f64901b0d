namespace Brakmoor.Engine.Ui;

/// <summary>
/// A scrolling grid for long lists. It creates only the cells that fit into view and reuses a cell that scrolls
/// out for the next item that scrolls in.
/// </summary>
public sealed class RecycledGrid<TCell> : ScrollView where TCell : Element
{
    private const int NoItem = -1;

    private readonly List<(TCell Cell, int Index)> _cells = [];
    private readonly Func<TCell> _make;
    private readonly Vector2 _cellSize;
    private int _lanes;

    /// <param name="make">Called once for every cell that is needed.</param>
    public RecycledGrid(Vector2 cellSize, Func<TCell> make, bool isHorizontal = false) : base(isHorizontal)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(Math.Min(cellSize.X, cellSize.Y));
        _cellSize = cellSize;
        _make = make;
        Scrolled += _ => Recycle();
        Box.SizeChanged += Refresh;
    }

    /// <summary>Fills a cell with the item of this index.</summary>
    public Action<TCell, int>? Show { get; set; }

    /// <summary>The number of cells that fit side by side across the list.</summary>
    public int Lanes => Math.Max(1, (int)((Box.Size[1 - Along] - Padding.Along(1 - Along) + Gap) / Pitch[1 - Along]));

    public int Count { get; private set; }

    /// <summary>How many cells exist.</summary>
    public int CellCount => _cells.Count;

    protected override float ContentLength => Padding.Along(Along) + (Count + Lanes - 1) / Lanes * Pitch[Along] - Gap;

    private Vector2 Pitch => _cellSize + new Vector2(Gap);

    /// <summary>Sets the number of items, and optionally scrolls back to the start.</summary>
    public void SetCount(int count, bool rewind = true)
    {
        Count = count;
        MoveTo(rewind ? 0 : Offset);
        Refresh();
    }

    /// <summary>Refills all visible cells.</summary>
    public void Refresh()
    {
        if (SceneObject.World == null)   // its size is not known yet
            return;

        _lanes = Lanes;
        KeepCells(Math.Min(Count, ((int)MathF.Ceiling(ViewLength / Pitch[Along]) + 1) * _lanes));
        for (int i = 0; i < _cells.Count; i++)
            _cells[i] = _cells[i] with { Index = NoItem };
        Recycle();
    }

    protected override void OnStart() => Refresh();

    private void KeepCells(int needed)
    {
        while (_cells.Count > needed)
        {
            _cells[^1].Cell.IsActive = false;
            _cells[^1].Cell.Destroy();
            _cells.RemoveAt(_cells.Count - 1);
        }
        while (_cells.Count < needed)
        {
            var cell = _make();
            cell.IsFree = true;
            cell.Width = _cellSize.X;
            cell.Height = _cellSize.Y;
            cell.IsActive = false;
            SceneObject.AddChild(cell);
            _cells.Add((cell, NoItem));
        }
    }

    // Item i always uses cell i modulo the cell count, so only cells whose item changes are updated.
    private void Recycle()
    {
        int first = Math.Max(0, (int)((Offset - (IsHorizontal ? Padding.Left : Padding.Top)) / Pitch[Along])) * _lanes;
        for (int i = first; i < first + _cells.Count; i++)
        {
            var (cell, index) = _cells[i % _cells.Count];
            if (index == i)
                continue;

            _cells[i % _cells.Count] = (cell, i);
            cell.IsActive = i < Count;
            if (i >= Count)
                continue;

            var (step, lane) = Math.DivRem(i, _lanes);
            cell.Left = Padding.Left + (IsHorizontal ? step : lane) * Pitch.X;
            cell.Top = Padding.Top + (IsHorizontal ? lane : step) * Pitch.Y;
            Show?.Invoke(cell, i);
        }
    }
}
