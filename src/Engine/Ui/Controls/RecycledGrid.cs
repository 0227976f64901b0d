namespace Brakmoor.Engine.Ui;

/// <summary>
/// A scrolling grid for long lists. Makes only as many cells as fit into view; a cell that leaves at one end
/// comes back at the other one with another item.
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
        (_cellSize, _make) = (cellSize, make);
        Scrolled += _ => Recycle();
        Box.SizeChanged += Refresh;
    }

    /// <summary>Fills a cell with the item of this index.</summary>
    public Action<TCell, int>? Show { get; set; }

    /// <summary>How many cells stand side by side across the list: as many as fit.</summary>
    public int Lanes => Math.Max(1, (int)((Box.Size[1 - Along] - Padding.Along(1 - Along) + Gap) / Pitch[1 - Along]));

    public int Count { get; private set; }

    /// <summary>How many cells exist.</summary>
    public int CellCount => _cells.Count;

    protected override float ContentLength => Padding.Along(Along) + (Count + Lanes - 1) / Lanes * Pitch[Along] - Gap;

    private Vector2 Pitch => _cellSize + new Vector2(Gap);

    /// <summary>Shows another list, from its beginning or from where the last one stood.</summary>
    public void SetCount(int count, bool rewind = true)
    {
        Count = count;
        MoveTo(rewind ? 0 : Offset);
        Refresh();
    }

    /// <summary>Fills all cells in view anew.</summary>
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
            (cell.IsFree, cell.Width, cell.Height, cell.IsActive) = (true, _cellSize.X, _cellSize.Y, false);
            SceneObject.AddChild(cell);
            _cells.Add((cell, NoItem));
        }
    }

    // Item i always stands in cell i modulo the number of cells, so that only cells that change hands are touched.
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
